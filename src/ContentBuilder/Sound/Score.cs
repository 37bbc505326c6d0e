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
sealed class Score
{
    static readonly int[] steps = [0, 2, 4, 5, 7, 9, 11];
    static readonly Dictionary<string, float> dynamics = new() { ["pp"] = .3f, ["p"] = .42f, ["mp"] = .54f, ["mf"] = .66f, ["f"] = .8f, ["ff"] = .95f };

    readonly Dictionary<string, List<(int Line, string Part, string[] Words)>> sections = [];
    readonly List<(int Line, string[] Names)> order = [];
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, string[]> motifs = [];
    double bar;

    public sealed class Part
    {
        public readonly List<Note> Notes = [];

        /// <summary>Decibels more than usual.</summary>
        public double Level;
        internal float Force = dynamics["mf"];
        internal int Phrase;
    }

    public IReadOnlyDictionary<string, Part> Parts => parts;

    public double Tempo { get; private set; } = 60;

    /// <summary>It goes round; otherwise it fades at its end.</summary>
    public bool Loops { get; private set; }

    /// <summary>0 is a machine, 1 takes its time.</summary>
    public double Freedom { get; private set; } = .5;

    /// <summary>Seconds in which the last tones may fade.</summary>
    public double Tail { get; private set; } = 5;

    /// <summary>Decibels more than other pieces. An effect is measured by its loudest moment.</summary>
    public double Level { get; private set; }
    public bool IsEffect { get; private set; }

    public double Beats { get; private set; }

    int Key { get; set; } = 62;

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
                score.ReadSetting(number, Words(line));
        }
        if (score.order.Count == 0)
            score.order.Add((1, [.. score.sections.Keys]));
        foreach (var (line, names) in score.order)
            foreach (string name in names)
                score.Append(score.sections.GetValueOrDefault(name) ?? throw new ScoreException(line, $"there is no section '{name}'"));
        if (score.Beats == 0)
            throw new ScoreException(number, "nothing is played");
        return score;
    }

    static string[] Words(string line) => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    void ReadSetting(int line, string[] words)
    {
        double Number(int at) => words.Length > at && double.TryParse(words[at], CultureInfo.InvariantCulture, out double value)
            ? value : throw new ScoreException(line, $"'{words[0]}' needs a number");
        switch (words[0])
        {
            case "tempo": Tempo = Number(1); break;
            case "bar": bar = Number(1); break;
            case "free": Freedom = Number(1); break;
            case "level": Level = Number(1); break;
            case "tail": Tail = Number(1); break;
            case "loop": Loops = true; break;
            case "effect": (IsEffect, Freedom, Tail) = (true, 0, 1.2); break;
            case "let" when words.Length > 2: motifs[words[1]] = Expand(words[2..]); break;
            case "order": order.Add((line, words[1..])); break;
            case "key" when words.Length > 1 && "C D EF G A B".IndexOf(words[1][0]) is >= 0 and var at:
                Key = 60 + at + (words[1].EndsWith('b') ? -1 : words[1].EndsWith('#') ? 1 : 0) - (at > 7 ? 12 : 0);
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

    double Append(Part part, int octave, int line, string[] words, double at)
    {
        double began = at;
        foreach (string word in Expand(words))
            if (word == "|")
            {
                if (bar > 0 && Math.Abs(at - began - bar) > .001)
                    throw new ScoreException(line, $"a bar has {at - began} beats, not {bar}");
                began = at;
            }
            else if (dynamics.TryGetValue(word, out float force))
                part.Force = force;
            else
                at += AppendNote(part, octave, line, word, at);
        return at;
    }

    double AppendNote(Part part, int octave, int line, string word, double at)
    {
        int i = 0;
        var graces = new List<int>();
        var pitches = new List<int>();
        var degrees = new List<int>();
        if (word[0] == '[')
        {
            for (i = 1; i < word.Length && word[i] != ']';)
                graces.Add(ReadPitch(octave, line, word, ref i, out _));
            i++;
        }
        bool holds = i < word.Length && word[i] == '-';
        if (holds)
            i++;
        else
            do
            {
                i += pitches.Count > 0 ? 1 : 0;
                pitches.Add(ReadPitch(octave, line, word, ref i, out int degree));
                degrees.Add(degree);
            }
            while (i < word.Length && word[i] == '+');
        double beats = 1;
        if (holds && i < word.Length && char.IsDigit(word[i]))
            (beats, i) = (int.Parse(word[i..]), word.Length);
        var manner = Manner.Plain;
        float accent = 1;
        int? slidesTo = null;
        for (; i < word.Length; i++)
            switch (word[i])
            {
                case '_': beats /= 2; break;
                case '.': beats *= 1.5; break;
                case '~': manner |= Manner.Vibrato; break;
                case '/': manner |= Manner.SlideUp; break;
                case '\\': manner |= Manner.SlideDown; break;
                case '*': manner |= Manner.Roll; break;
                case 'o': manner |= Manner.Flageolet; break;
                case '!': accent = 1.25f; break;
                case '>':
                    i++;
                    slidesTo = ReadPitch(octave, line, word, ref i, out _);
                    i--;
                    break;
                default: throw new ScoreException(line, $"'{word}' can't be read");
            }
        if (holds)
        {
            // after a rest it holds the rest
            if (part.Notes is [.., var last] && Math.Abs(last.Beat + last.Beats - at) < .001)
                part.Notes[^1] = last with { Beats = last.Beats + beats };
        }
        else if (degrees[0] == 0)
            part.Phrase += beats >= 1 ? 1 : 0;
        else
        {
            // who has held a tone breathes
            if (part.Notes is [.., { Beats: >= 2 }])
                part.Phrase++;
            part.Notes.Add(new(at, beats, [.. pitches], [.. degrees], [.. graces], slidesTo, Math.Min(1, part.Force * accent), manner, part.Phrase));
        }
        return beats;
    }

    int ReadPitch(int octave, int line, string word, ref int i, out int degree)
    {
        int pitch = Key + 12 * octave;
        if (i < word.Length && word[i] is 'b' or '#')
            pitch += word[i++] == 'b' ? -1 : 1;
        if (i >= word.Length || word[i] is < '0' or > '7')
            throw new ScoreException(line, $"'{word}' can't be read");
        degree = word[i++] - '0';
        pitch += degree > 0 ? steps[degree - 1] : 0;
        for (; i < word.Length && word[i] is '\'' or ','; i++)
            pitch += word[i] == '\'' ? 12 : -12;
        return pitch;
    }
}
