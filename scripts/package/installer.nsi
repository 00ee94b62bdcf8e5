; The installer of Tessmark for Windows. `makePackage.mjs` names VERSION, NUMBERS, STAGE,
; MERGE_TOOL, LAUNCHER, ICONS and OUT.
; Each version has a folder of its own, and `current.txt` names the one that the launcher starts.
; Switches: /S installs without a window, /UPDATE touches neither the Start menu nor Windows' list of programs.
Target amd64-unicode
Unicode true
ManifestDPIAware true
ManifestSupportedOS Win10
RequestExecutionLevel user

!include MUI2.nsh
!include LogicLib.nsh
!include FileFunc.nsh
!include WinVer.nsh

!define LISTED "Software\Microsoft\Windows\CurrentVersion\Uninstall\Tessmark"

Name "Tessmark"
OutFile "${OUT}"
InstallDir "$LOCALAPPDATA\Programs\Tessmark"
InstallDirRegKey HKCU "${LISTED}" "InstallLocation"
BrandingText "Tessmark ${VERSION}"
ShowInstDetails nevershow
ShowUninstDetails nevershow
; A file that can't be written ends the installation; a skipped one would be missing later.
AllowSkipFiles off

VIProductVersion "${NUMBERS}.0"
VIAddVersionKey ProductName "Tessmark"
VIAddVersionKey ProductVersion "${VERSION}"
VIAddVersionKey FileVersion "${VERSION}"
VIAddVersionKey LegalCopyright ""
VIAddVersionKey FileDescription "Tessmark Setup"

!define MUI_ICON "${ICONS}/icon.ico"
!define MUI_UNICON "${ICONS}/icon.ico"
!define MUI_WELCOMEFINISHPAGE_BITMAP "${ICONS}/installer.bmp"
!define MUI_WELCOMEPAGE_TITLE "Tessmark ${VERSION}"
!define MUI_WELCOMEPAGE_TEXT "Tessmark will be installed for you alone. It needs no administrator.$\r$\n$\r$\nWhat you make with it is kept apart from the program, and stays when you update or remove it."
!define MUI_FINISHPAGE_TITLE "Tessmark is installed"
!define MUI_FINISHPAGE_TEXT "You find it in the Start menu."
!define MUI_FINISHPAGE_RUN "$INSTDIR\Tessmark.exe"
!define MUI_FINISHPAGE_RUN_TEXT "Start Tessmark"
!insertmacro MUI_PAGE_WELCOME
!insertmacro MUI_PAGE_INSTFILES
!insertmacro MUI_PAGE_FINISH
!insertmacro MUI_UNPAGE_CONFIRM
!insertmacro MUI_UNPAGE_INSTFILES
!insertmacro MUI_LANGUAGE "English"

; Windows lets nobody write to a program that runs.
!macro WaitUntilClosed UN
Function ${UN}WaitUntilClosed
  FindFirst $0 $1 "$INSTDIR\app-*"
  ${DoWhile} $1 != ""
    ${If} ${FileExists} "$INSTDIR\$1\node.exe"
      ${Do}
        ClearErrors
        FileOpen $2 "$INSTDIR\$1\node.exe" a
        ${IfNot} ${Errors}
          FileClose $2
          ${Break}
        ${EndIf}
        MessageBox MB_RETRYCANCEL|MB_ICONEXCLAMATION "Tessmark is open, or a server that was started from it still runs. Close both first." /SD IDCANCEL IDRETRY +2
        Abort
      ${Loop}
    ${EndIf}
    FindNext $0 $1
  ${Loop}
  FindClose $0
FunctionEnd
!macroend
!insertmacro WaitUntilClosed ""
!insertmacro WaitUntilClosed "un."

!define REPLACE_AND_FLUSH 9
!define MOST_TRIES 50

; Puts a finished file in the place of another, which is the old one or the new one at every moment. A virus scanner may
; hold either for a while.
!macro MoveOver FROM TO
  FileOpen $0 "${FROM}" a
  System::Call 'kernel32::FlushFileBuffers(p r0)'
  FileClose $0
  ${For} $1 1 ${MOST_TRIES}
    System::Call 'kernel32::MoveFileExW(w "${FROM}", w "${TO}", i ${REPLACE_AND_FLUSH}) i .r0'
    ${If} $0 <> 0
      ${Break}
    ${EndIf}
    Sleep 100
  ${Next}
  ${If} $0 = 0
    Abort "${TO} can't be replaced."
  ${EndIf}
!macroend

Var IsUpdate

Function .onInit
  ${IfNot} ${AtLeastWin10}
    MessageBox MB_OK|MB_ICONSTOP "Tessmark needs Windows 10 or later." /SD IDOK
    Abort
  ${EndIf}
  ${GetParameters} $0
  ClearErrors
  ${GetOptions} $0 "/UPDATE" $1
  ${IfNot} ${Errors}
    StrCpy $IsUpdate 1
  ${EndIf}
FunctionEnd

Section
  ${If} $IsUpdate != 1
    Call WaitUntilClosed
  ${EndIf}

  SetOutPath "$INSTDIR\app-${VERSION}"
  File /r "${STAGE}/*.*"
  SetOutPath "$INSTDIR"
  File "/oname=Tessmark.new" "${LAUNCHER}"
  !insertmacro MoveOver "$INSTDIR\Tessmark.new" "$INSTDIR\Tessmark.exe"

  ; People's own batch files name it, so it has a place that stays.
  File /r /x pipeline-cli.js "${STAGE}/${MERGE_TOOL}"
  SetOutPath "$INSTDIR\Tessmark Merge Tool\dist\tools\merge"
  File "/oname=pipeline-cli.new" "${STAGE}/${MERGE_TOOL}/dist/tools/merge/pipeline-cli.js"
  !insertmacro MoveOver "$OUTDIR\pipeline-cli.new" "$OUTDIR\pipeline-cli.js"
  SetOutPath "$INSTDIR"

  ; The one step by which the new version becomes the one that starts.
  ClearErrors
  FileOpen $0 "$INSTDIR\current.new" w
  FileWrite $0 "app-${VERSION}"
  FileClose $0
  ${If} ${Errors}
    Abort "The new version can't be made the one that starts."
  ${EndIf}
  !insertmacro MoveOver "$INSTDIR\current.new" "$INSTDIR\current.txt"

  ${If} $IsUpdate != 1
    WriteUninstaller "$INSTDIR\Uninstall.exe"
    CreateShortcut "$SMPROGRAMS\Tessmark.lnk" "$INSTDIR\Tessmark.exe"
    WriteRegStr HKCU "${LISTED}" "DisplayName" "Tessmark"
    WriteRegStr HKCU "${LISTED}" "DisplayIcon" "$INSTDIR\Tessmark.exe"
    WriteRegStr HKCU "${LISTED}" "InstallLocation" "$INSTDIR"
    WriteRegStr HKCU "${LISTED}" "UninstallString" '"$INSTDIR\Uninstall.exe"'
    WriteRegStr HKCU "${LISTED}" "QuietUninstallString" '"$INSTDIR\Uninstall.exe" /S'
    WriteRegDWORD HKCU "${LISTED}" "NoModify" 1
    WriteRegDWORD HKCU "${LISTED}" "NoRepair" 1
  ${EndIf}
  ReadRegStr $0 HKCU "${LISTED}" "InstallLocation"
  ${If} $0 == $INSTDIR
    WriteRegStr HKCU "${LISTED}" "DisplayVersion" "${VERSION}"
  ${EndIf}
SectionEnd

; Removes what the installer and the updates have made, and nothing else that may lie there.
Section Uninstall
  Call un.WaitUntilClosed
  FindFirst $0 $1 "$INSTDIR\app-*"
  ${DoWhile} $1 != ""
    RMDir /r "$INSTDIR\$1"
    FindNext $0 $1
  ${Loop}
  FindClose $0
  RMDir /r "$INSTDIR\update"
  RMDir /r "$INSTDIR\Tessmark Merge Tool"
  ; An update that broke off leaves what it has not moved yet.
  Delete "$INSTDIR\*.new"
  Delete "$INSTDIR\current.txt"
  Delete "$INSTDIR\Tessmark.exe"
  Delete "$INSTDIR\Uninstall.exe"
  RMDir "$INSTDIR"
  Delete "$SMPROGRAMS\Tessmark.lnk"
  DeleteRegKey HKCU "${LISTED}"
SectionEnd
