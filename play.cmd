@echo off
rem Builds what has changed and starts the game. Words go to the program: play drive FILE, play bench, play --help
rem After "content" they go to the tool of those who write for it: play content copy ID NEW
setlocal
rem .NET speaks of itself at its first start, and leaves a certificate behind.
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
dotnet build "%~dp0Songfeng.slnx" -c Release -v q -clp:ErrorsOnly || exit /b 1
pushd "%~dp0"
if "%~1"=="content" goto content
dotnet src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll build || exit /b 1
popd
if not "%~1"=="bench" goto play
rem Figures are those of a release.
dotnet publish "%~dp0src\Desktop" --use-current-runtime --self-contained -p:PublishReadyToRun=true -p:WithConsole=true -o "%~dp0out\release" -v q || exit /b 1
"%~dp0out\release\songfeng.exe" %*
exit /b
:play
dotnet "%~dp0src\Desktop\bin\Release\net10.0\songfeng.dll" %*
exit /b
:content
set words=%*
dotnet src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll %words:*content=%
