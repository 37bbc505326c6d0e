using System.Globalization;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>A score can't be read; the line counts from 1.</summary>
sealed class ScoreException(int line, string what) : Exception(what)
{
    public int Line => line;
}

/// <summary>A tone as it is written. Beats count from the beginning; pitch 69 is the A over middle C.</summary>
readonly record struct Note(double Beat, double Beats, int[] Pitches, int[] Degrees, int[] Graces, int? SlidesTo, float Force, Manner Manner, int Phrase);

/// <summary>A piece or an effect in numbered notation. docs/sound.md tells how it is written.</summary>
sealed partial class Score
{
    static readonly Dictionary<string, float> dynamics = new() { ["pp"] = .3f, ["p"] = .42f, ["mp"] = .54f, ["mf"] = .66f, ["f"] = .8f, ["ff"] = .95f };

    readonly Dictionary<string, List<(int Line, string Part, string[] Words)>> sections = [];
    readonly List<(int Line, string[] Names)> order = [];
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, string[]> motifs = [];

    /// <summary>Key and tempo that a section has for itself.</summary>
    readonly Dictionary<string, (int? Key, double? Tempo)> own = [];

    /// <summary>The seconds at which a tempo begins.</summary>
    readonly List<(double Beat, double Seconds, double Tempo)> paces = [];
    double bar, tempo = 60;
    int key = 62;

    public sealed class Part
    {
        public readonly List<Note> Notes = [];

        /// <summary>Decibels more than usual.</summary>
        public double Level;
        internal float Force = dynamics["mf"];
        internal int? SwellsFrom;
        internal int Phrase;
    }

    public IReadOnlyDictionary<string, Part> Parts => parts;

    /// <summary>It goes round; otherwise it fades at its end.</summary>
    public bool Loops { get; private set; }

    /// <summary>0 is a machine, 1 takes its time.</summary>
    public double Freedom { get; private set; } = .5;

    /// <summary>Seconds in which the last tones may fade.</summary>
    public double Tail { get; private set; } = 5;

    /// <summary>Seconds until the room is silent again.</summary>
    public double Hall { get; private set; } = 2.3;

    /// <summary>Decibels more than other pieces. An effect is measured by its loudest moment.</summary>
    public double Level { get; private set; }
    public bool IsEffect { get; private set; }

    public double Beats { get; private set; }

    /// <summary>In the order in which they are played, each with the beat at which it begins.</summary>
    public List<(string Name, double Beat)> Sections { get; } = [];

    /// <summary>The beats at which another section begins.</summary>
    public IEnumerable<double> Turns => Sections.Skip(1).Select(section => section.Beat);

    int Key { get; set; }

    /// <summary>Seconds from the beginning to a beat, as a machine would count them.</summary>
    public double Seconds(double beat)
    {
        var pace = paces.FindLast(p => p.Beat <= beat) is { Tempo: > 0 } found ? found : paces[0];
        return pace.Seconds + (beat - pace.Beat) * 60 / pace.Tempo;
    }

    public static Score Read(string text)
    {
        var score = new Score();
        string section = "";
        int number = 0;
        foreach (string whole in text.Split('\n'))
        {
            number++;
            string line = whole.Trim();
            if (line is "" or ['#', ..])
                continue;
            if (line[0] == '=')
                score.sections.TryAdd(section = line[1..].Trim(), []);
            else if (line.IndexOf(':') is > 0 and var colon)
            {
                score.sections.TryAdd(section, []);
                score.sections[section].Add((number, line[..colon].Trim(), Words(line[(colon + 1)..])));
            }
            else if (whole[0] == ' ' && score.sections.GetValueOrDefault(section) is [.., var (_, part, _)])
                score.sections[section].Add((number, part, Words(line)));
            else
                score.ReadSetting(number, section, Words(line));
        }
        if (score.order.Count == 0)
            score.order.Add((1, [.. score.sections.Keys]));
        foreach (var (line, names) in score.order)
            foreach (string name in names)
            {
                var notes = score.sections.GetValueOrDefault(name) ?? throw new ScoreException(line, $"there is no section '{name}'");
                var (key, tempo) = score.own.GetValueOrDefault(name);
                score.Key = key ?? score.key;
                score.paces.Add((score.Beats, score.paces.Count > 0 ? score.Seconds(score.Beats) : 0, tempo ?? score.tempo));
                score.Sections.Add((name, score.Beats));
                score.Append(notes);
            }
        if (score.Beats == 0)
            throw new ScoreException(number, "nothing is played");
        return score;
    }

    static string[] Words(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    void ReadSetting(int line, string section, string[] words)
    {
        var mine = own.GetValueOrDefault(section);
        double Number(int at) => words.Length > at && double.TryParse(words[at], CultureInfo.InvariantCulture, out double value)
            ? value : throw new ScoreException(line, $"'{words[0]}' needs a number");
        switch (words[0])
        {
            case "tempo" when section != "": own[section] = mine with { Tempo = Math.Clamp(Number(1), 20, 400) }; break;
            case "tempo": tempo = Math.Clamp(Number(1), 20, 400); break;
            case "bar": bar = Number(1); break;
            case "free": Freedom = Number(1); break;
            case "level": Level = Number(1); break;
            case "tail": Tail = Number(1); break;
            case "hall": Hall = Math.Clamp(Number(1), .1, 6); break;
            case "loop": Loops = true; break;
            case "effect": IsEffect = true;
            Freedom = 0;
            Tail = 1.2;
            Hall = .7; break;
            case "let" when words.Length > 2: motifs[words[1]] = Expand(words[2..]); break;
            case "order": order.Add((line, words[1..])); break;
            case "key" when words.Length > 1 && "C D EF G A B".IndexOf(words[1][0]) is >= 0 and var at:
                int first = 60 + at + (words[1].EndsWith('b') ? -1 : words[1].EndsWith('#') ? 1 : 0) - (at > 7 ? 12 : 0);
                if (section == "")
                    key = first;
                else
                    own[section] = mine with { Key = first };
                break;
            case "mix" when words.Length > 2: PartOf(line, words[1]).Level = Number(2); break;
            default: throw new ScoreException(line, $"'{words[0]}' isn't known here");
        }
    }

    string[] Expand(string[] words) => [.. words.SelectMany(word => motifs.TryGetValue(word, out var motif) ? motif : [word])];

    Part PartOf(int line, string name)
    {
        if (!Orchestra.Seats.ContainsKey(name.TrimEnd('2', '3')))
            throw new ScoreException(line, $"nobody plays '{name}'");
        return parts.TryGetValue(name, out var part) ? part : parts[name] = new();
    }

    void Append(List<(int Line, string Part, string[] Words)> section)
    {
        double longest = 0;
        foreach (var voice in section.GroupBy(s => s.Part))
        {
            double at = Beats;
            foreach (var (line, name, words) in voice)
                at = Append(PartOf(line, name), Orchestra.Seats[name.TrimEnd('2', '3')].Octave, line, words, at);
            if (!IsEffect && longest > 0 && Math.Abs(at - Beats - longest) > .001)
                throw new ScoreException(voice.Last().Line, $"'{voice.Key}' has {at - Beats} beats here, others {longest}");
            longest = Math.Max(longest, at - Beats);
            parts[voice.Key].Phrase++;
        }
        Beats += longest;
    }
}
