using System.ComponentModel;
using System.Runtime.CompilerServices;
using System.Text;

namespace Zelva.Core;

/// <summary>
/// Interpolated string for the log, in two versions: the whole text for developers, and a public one for the player's log file, which
/// may be sent to anybody. The public one has numbers and the types of exceptions, but no inserted texts: they may be names, messages
/// or paths. Those of the program itself are marked: <c>$"there is no sound {name:public}"</c>.
/// </summary>
[InterpolatedStringHandler]
public readonly struct LogLine(int literalLength, int formattedCount)
{
    readonly StringBuilder text = new(literalLength + 16 * formattedCount), publicText = new(literalLength + 16 * formattedCount);

    public string Text => text.ToString();
    public string PublicText => publicText.ToString();

    public void AppendLiteral(string part)
    {
        text.Append(part);
        publicText.Append(part);
    }

    public void AppendFormatted<T>(T value)
    {
        if (value is Exception error)
        {
            AppendFormatted(error, "message");
            return;
        }
        text.Append(value);
        publicText.Append(value is ValueType and IFormattable ? value.ToString() : "…");        // numbers, enumerations, times, but no addresses
    }

    /// <param name="format">"public"</param>
    public void AppendFormatted(string? value, string format) => AppendLiteral(value ?? "");

    /// <param name="format">"message", or "trace" for the stack trace, too.</param>
    public void AppendFormatted(Exception error, string format)
    {
        text.Append(format == "trace" ? error : error.Message);
        for (var it = error; it is not null; it = it.InnerException)
        {
            publicText.Append($"{(it == error ? "" : ", by ")}{it.GetType().Name} 0x{(it is Win32Exception system ? system.NativeErrorCode : it.HResult):x}");
            if (format != "trace") continue;
            // Methods only, as files have paths.
            foreach (string line in (it.StackTrace ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
                publicText.Append($"\n{line.Split(" in ")[0].TrimEnd()}");
        }
    }
}
