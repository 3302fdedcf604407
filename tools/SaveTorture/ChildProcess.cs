using System.Diagnostics;

namespace Zelva.Tools;

/// <summary>A child process of this program, to be killed.</summary>
static class ChildProcess
{
    public static Process Start(params string[] arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";         // a killed process would leave its debugger's sockets in the temporary folder
        return Process.Start(start)!;
    }
}
