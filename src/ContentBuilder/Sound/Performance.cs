using System.IO.Hashing;
using System.Text;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>What is heard of a score, finished to be written.</summary>
sealed record Recording(float[] Left, float[] Right, bool Loops)
{
    public int Samples => Left.Length;
}

/// <summary>Plays a score as people would: phrases rise and fall, nobody is quite on time, the end takes longer.</summary>
static class Performance
{
    const int Rate = Filter.Rate;

    /// <param name="hears">Gets every part alone, as loud as it is among the others.</param>
    public static Recording Play(Score score, Action<string, float[]>? hears = null)
    {
        double end = Time(score, score.Beats);
        int samples = (int)(end * Rate), whole = samples + (int)(score.Tail * Rate);
        float[] left = new float[whole], right = new float[whole], sentLeft = new float[whole], sentRight = new float[whole], track = new float[whole];
        foreach (var (name, part) in score.Parts)
        {
            var seat = Orchestra.Seats[name.TrimEnd('2', '3')];
            var chance = new Random(BitConverter.ToInt32(XxHash32.Hash(Encoding.UTF8.GetBytes($"{name} {part.Notes.Count}"))));
            Array.Clear(track);
            seat.Instrument.Play(Tones(score, part, seat, chance), track, chance);
            double gain = Math.Pow(10, (seat.Gain + part.Level) / 20), side = Math.Clamp(seat.Pan * (name[^1] is '2' or '3' ? -1 : 1), -1, 1);
            float toLeft = (float)(gain * Math.Cos((side + 1) * Math.PI / 4));
            float toRight = (float)(gain * Math.Sin((side + 1) * Math.PI / 4)), room = (float)seat.Room;
            hears?.Invoke(name, [.. track.Select(x => x * (float)gain)]);
            // What is broad reaches the ears a little differently; together they hear what one would have heard.
            const int apart = 577;
            float wide = (float)seat.Wide;
            for (int i = 0; i < whole; i++)
            {
                float late = i < apart ? 0 : wide * track[i - apart], l = (track[i] + late) * toLeft, r = (track[i] - late) * toRight;
                left[i] += l;
                right[i] += r;
                sentLeft[i] += l * room;
                sentRight[i] += r * room;
            }
        }
        Room.Add(sentLeft, sentRight, left, right, score.Hall);
        var recording = Mastering.Finish(score, Cut(left), Cut(right));
        int heard = samples;
        for (int i = samples; i < recording.Samples; i++)
            if (Math.Max(Math.Abs(recording.Left[i]), Math.Abs(recording.Right[i])) > .0005f)
                heard = i + 1;
        return heard == recording.Samples ? recording : recording with { Left = recording.Left[..heard], Right = recording.Right[..heard] };

        // What still rings at the end of a loop is heard over its beginning.
        float[] Cut(float[] all)
        {
            if (score.Loops)
                for (int i = samples; i < whole; i++)
                    all[(i - samples) % samples] += all[i];
            else
                for (int i = 0, fade = (int)(score.Tail * Rate * .6); i < fade; i++)
                    all[whole - 1 - i] *= i / (float)fade;
            return score.Loops ? all[..samples] : all;
        }
    }

    /// <summary>Seconds from the beginning to a beat.</summary>
    public static double Time(Score score, double beat)
    {
        double left = Math.Max(0, beat - score.Beats + 4), sway = Math.Sin(beat * Math.PI / 8);
        // Where a section ends they slow down over two beats and breathe together.
        double breaths = score.Turns.Sum(turn => Math.Pow(Math.Clamp((beat - turn) / 2 + 1, 0, 1), 2));
        return score.Seconds(beat + score.Freedom * (.09 * sway * sway + .05 * left * left)) + score.Freedom * .4 * breaths;
    }

    static List<Tone> Tones(Score score, Score.Part part, Seat seat, Random chance)
    {
        var tones = new List<Tone>();
        for (int n = 0, first = 0; n < part.Notes.Count; n++)
        {
            var note = part.Notes[n];
            if (note.Phrase != part.Notes[first].Phrase)
                first = n;
            int last = n;
            while (last + 1 < part.Notes.Count && part.Notes[last + 1].Phrase == note.Phrase)
                last++;
            double arch = last - first < 3 ? .95 : .84 + .2 * Math.Sin(Math.PI * (n - first + .7) / (last - first + 1.6));
            double beat = note.Beat % 1 < .001 ? 1 : .93;
            float force = (float)Math.Min(1, note.Force * (score.IsEffect ? 1 : arch * beat * (.95 + .1 * chance.NextDouble())));
            double at = Time(score, note.Beat) + score.Freedom * .018 * chance.NextDouble();
            double length = Time(score, note.Beat + note.Beats) - Time(score, note.Beat);
            const double quick = .075;
            if (note is { Graces: [], Manner: Manner.Plain }
                && length > .45
                && seat.Instrument is Blown { Flicks: > 0 } flute
                && chance.NextDouble() < flute.Flicks
                && part.Notes.Select(other => other.Pitches[0]).Where(pitch => pitch > note.Pitches[0]).DefaultIfEmpty().Min() is > 0 and var above
                && above - note.Pitches[0] < 5)
            {
                tones.Add(new(at, quick * .6, Hz(above), 0, force * .9f, Manner.Plain));
                at += quick * .6;
                length -= quick * .6;
            }
            for (int g = 0; g < note.Graces.Length; g++)
                tones.Add(new(Math.Max(0, at - quick * (note.Graces.Length - g)), quick, Hz(note.Graces[g]), 0, force * .72f, Manner.Plain));
            if (note.Manner.HasFlag(Manner.Roll) && seat.Instrument is Plucked or Struck)
            {
                int strokes = Math.Max(2, (int)Math.Round(length * 12.5));
                for (int s = 0; s < strokes; s++)
                    tones.Add(new(at + length * (s + .12 * chance.NextDouble()) / strokes, length / strokes, Hz(note.Pitches[0]), note.Degrees[0],
                        force * (float)(.38 + .3 * Math.Sin(Math.PI * s / strokes) + .08 * chance.NextDouble()), note.Manner));
            }
            else
                for (int c = 0; c < note.Pitches.Length; c++)
                    tones.Add(new(at + seat.Strum * c, length, Hz(note.Pitches[c]), note.Degrees[c],
                        force * (c == 0 || note.Pitches.Length < 3 ? 1 : .85f), note.Manner, note.SlidesTo - note.Pitches[0] ?? 0));
        }
        // What lasts all the time also lasts where the loop closes.
        if (score.Loops && seat.Instrument.Edge > 0 && part.Notes is [{ Beat: 0 }, ..] && part.Notes[^1].Beat + part.Notes[^1].Beats > score.Beats - .01)
            tones[^1] = tones[^1] with { Length = tones[^1].Length + seat.Instrument.Edge };
        return tones;
    }

    static double Hz(int pitch) => 440 * Math.Pow(2, (pitch - 69) / 12.0);
}
