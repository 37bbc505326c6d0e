@echo off
rem Builds what has changed and starts the game. Words go to the program: play drive FILE, play bench, play --help
setlocal
dotnet build "%~dp0Songfeng.slnx" -c Release -v q -clp:ErrorsOnly || exit /b 1
dotnet "%~dp0src\ContentBuilder\bin\Release\net10.0\songfeng-content.dll" build || exit /b 1
dotnet "%~dp0src\Desktop\bin\Release\net10.0\songfeng.dll" %*
