@echo off
rem Builds what has changed, checks the content, runs all tests and plays tests\play; the last line tells how many passed.
rem Words choose: test Society runs a folder of tests, test UseTests a class, test fight.drive a script.
setlocal
cd /d "%~dp0"
rem .NET speaks of itself at its first start, and leaves a certificate behind.
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
dotnet run tests\all.cs -- %*
