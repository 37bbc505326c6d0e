@echo off
rem Builds what has changed and starts the game. Words go to the program: play drive FILE, play bench, play --help
rem After "content" they go to the tool of those who write for it: play content copy ID NEW
rem play release makes a folder to hand out for each system, out\songfeng-win-x64 and others; with its name behind it only that one.
setlocal
rem .NET speaks of itself at its first start, and leaves a certificate behind.
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
where dotnet >nul 2>nul || (echo The game is built with the .NET 10 SDK, which isn't here: https://dotnet.microsoft.com/download/dotnet/10.0 & exit /b 1)
if not exist "%~dp0src\Desktop\bin\Release\net10.0\songfeng.dll" echo Building the game for the first time. That takes some minutes and needs the network ...
rem A line too long is told and keeps nobody from playing. "test" compiles everything once more if something was let through.
if not exist "%~dp0out" mkdir "%~dp0out"
dotnet build "%~dp0Songfeng.slnx" -c Release -v q "-clp:ErrorsOnly;WarningsOnly" -p:TreatWarningsAsErrors=false >"%~dp0out\said" || (type "%~dp0out\said" & exit /b 1)
findstr /c:": warning " "%~dp0out\said" && copy nul "%~dp0out\let-through" >nul
pushd "%~dp0"
if "%~1"=="content" goto content
dotnet src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll build || exit /b 1
popd
if "%~1"=="release" goto release
if not "%~1"=="bench" goto play
rem Figures are those of a release.
dotnet publish "%~dp0src\Desktop" --use-current-runtime --self-contained -p:PublishReadyToRun=true -p:WithConsole=true -o "%~dp0out\release" -v q || exit /b 1
"%~dp0out\release\songfeng.exe" %*
exit /b
:release
set systems=%2
if "%~2"=="" set systems=win-x64 osx-arm64 linux-x64
for %%s in (%systems%) do dotnet publish "%~dp0src\Desktop" -r %%s --self-contained -p:PublishReadyToRun=true -o "%~dp0out\songfeng-%%s" || exit /b 1
exit /b
:play
dotnet "%~dp0src\Desktop\bin\Release\net10.0\songfeng.dll" %*
exit /b
:content
set words=%*
dotnet src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll %words:*content=%
