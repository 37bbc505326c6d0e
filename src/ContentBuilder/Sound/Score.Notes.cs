namespace Songfeng.ContentBuilder.Sound;

// The signs of the notation, one word after the other.
sealed partial class Score
{
    /// <summary>Semitones from the first tone of the scale to each.</summary>
    static readonly int[] steps = [0, 2, 4, 5, 7, 9, 11];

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
            else if (word == "<")
                part.SwellsFrom = part.Notes.Count;
            else if (dynamics.TryGetValue(word, out float force))
            {
                for (int n = part.SwellsFrom ?? part.Notes.Count, first = n, all = part.Notes.Count - n + 1; n < part.Notes.Count; n++)
                    part.Notes[n] = part.Notes[n] with { Force = Math.Min(1, part.Notes[n].Force * (1 + (force / part.Force - 1) * (n - first + 1) / all)) };
                part.Force = force;
                part.SwellsFrom = null;
            }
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
        if (holds && int.TryParse(word[i..], out int held))
        {
            beats = held;
            i = word.Length;
        }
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
