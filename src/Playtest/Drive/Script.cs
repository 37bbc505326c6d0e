using System.Text;

namespace Songfeng.Playtest.Drive;

/// <summary>A line of a script: a step and its words.</summary>
sealed record Line(int Number, string Step, string[] Words);

/// <summary>A step could not be done, or did not lead to what was expected.</summary>
class StepException(string message) : Exception(message);

/// <summary>A frame has no end: nothing can be played after that.</summary>
sealed class EndlessException(string message) : StepException(message);

static class Script
{
    /// <summary>Words stand between blanks, or between "quotes" with blanks inside. "#" begins a remark.</summary>
    public static IEnumerable<Line> Read(IEnumerable<string> text)
    {
        int number = 0;
        foreach (string line in text)
        {
            number++;
            if (Split(line) is [var step, .. var words])
                yield return new(number, step, words);
        }
    }

    static string[] Split(string line)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        bool quoted = false, begun = false;
        foreach (char c in line)
        {
            if (c == '"')
            {
                quoted = !quoted;
                begun = true;
            }
            else if (quoted || !char.IsWhiteSpace(c))
            {
                if (c == '#' && !begun)
                    break;
                word.Append(c);
                begun = true;
            }
            else
                End();
        }
        End();
        return [.. words];

        void End()
        {
            if (begun)
                words.Add(word.ToString());
            word.Clear();
            begun = false;
        }
    }
}
