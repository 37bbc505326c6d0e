@echo off
rem Builds what has changed and starts the game. Words go to the program: play drive FILE, play bench, play --help
setlocal
dotnet build "%~dp0Songfeng.slnx" -c Release -v q -clp:ErrorsOnly || exit /b 1
pushd "%~dp0"
dotnet src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll build || exit /b 1
popd
dotnet "%~dp0src\Desktop\bin\Release\net10.0\songfeng.dll" %*
