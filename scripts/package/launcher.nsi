; Tessmark.exe: starts the version that `current.txt` names, without a console. `makePackage.mjs` names VERSION, NUMBERS,
; ICONS and OUT. With /after=<process id> it first waits for that process to end.
Target amd64-unicode
Unicode true
ManifestDPIAware true
ManifestSupportedOS Win10
RequestExecutionLevel user
SilentInstall silent

!include LogicLib.nsh
!include FileFunc.nsh

Name "Tessmark"
OutFile "${OUT}"
Icon "${ICONS}/icon.ico"
VIProductVersion "${NUMBERS}.0"
VIAddVersionKey ProductName "Tessmark"
VIAddVersionKey ProductVersion "${VERSION}"
VIAddVersionKey FileVersion "${VERSION}"
VIAddVersionKey LegalCopyright ""
VIAddVersionKey FileDescription "Tessmark"

!define MAY_WAIT_FOR_IT 0x100000
!define PATIENCE_MS 30000

Section
  ${GetParameters} $0
  ClearErrors
  ${GetOptions} $0 "/after=" $1
  ${IfNot} ${Errors}
    System::Call 'kernel32::OpenProcess(i ${MAY_WAIT_FOR_IT}, i 0, i r1) p .r2'
    ${If} $2 P<> 0
      System::Call 'kernel32::WaitForSingleObject(p r2, i ${PATIENCE_MS})'
    ${EndIf}
  ${EndIf}

  FileOpen $0 "$EXEDIR\current.txt" r
  FileRead $0 $1
  FileClose $0
  StrCpy $1 "$EXEDIR\$1"
  ${IfNot} ${FileExists} "$1\node.exe"
    MessageBox MB_OK|MB_ICONSTOP "Some of Tessmark's files are missing. Install it again, or unpack the whole ZIP. What you have made is kept."
    Quit
  ${EndIf}
  ; The working folder: nothing is ever looked for where the program was started.
  SetOutPath "$1"
  ExecShell "open" "$1\node.exe" '"$1\build\host\main.mjs"' SW_HIDE
SectionEnd
