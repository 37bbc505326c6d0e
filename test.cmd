@echo off
rem Builds what has changed, checks the content, runs all tests and plays tests\play; the last line tells how many passed.
rem Words choose: test Society runs a folder of tests, test UseTests a class, test fight.drive a script.
cd /d "%~dp0"
dotnet run tests\all.cs -- %*
