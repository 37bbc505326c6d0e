@echo off
rem Builds everything, checks the content, runs all tests and plays tests\play; the last line tells how many passed.
cd /d "%~dp0"
dotnet run tests\all.cs
