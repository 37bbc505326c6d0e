using System.Globalization;
using Songfeng.Art.Fronts;

namespace Songfeng.Art.Controls;

/// <summary>
/// How far everybody has come in a tournament: "bouts_" and for each, from left to right, the rounds that he has won, as in "bouts_2-0-0-1o".
/// An o marks one's own. Neighbours meet; behind the next "_" stands for each round with an odd one his place from the left, else he is the
/// last. On top hangs the lamp of the champion.
/// </summary>
sealed class BoutTree : IPictureFamily
{
    const float Lamp = 46;

    static readonly SKColor open = Hex("#BBA87F"), won = Hex("#4B433A");

    public IEnumerable<string> Names => ["bouts_2-0-0-1o-0-1-3", "bouts_1-0-0-1o-2_4-0"];

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(0, 0, 12, AnySize: true);

    static (int Rounds, bool IsOurs)[]? Parse(string name)
    {
        if (name.Split('_') is not [_, var written, ..])
            return null;
        string[] words = written.Split('-');
        var found = new (int, bool)[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (int.TryParse(words[i].TrimEnd('o'), CultureInfo.InvariantCulture, out int rounds))
                found[i] = (rounds, words[i].EndsWith('o'));
            else
                return null;
        return found;
    }

    public void Paint(SKCanvas c, string name, float width, float height)
    {
        var all = Parse(name)!;
        // Where each branch stands, and who has come up there; -1 as long as nobody has.
        var row = all.Select((_, i) => (X: (i + .5f) * width / all.Length, Who: i)).ToList();
        var spared = new Queue<string>(name.Split('_').ElementAtOrDefault(2)?.Split('-') ?? []);
        int rounds = (int)Math.Ceiling(Math.Log2(all.Length));
        float step = (height - Lamp) / Math.Max(1, rounds);
        var ways = new List<(float X, float Y, float ToX, int Who, bool Wins)>();
        for (int round = 0; row.Count > 1; round++)
        {
            var next = new List<(float, int)>();
            int left = row.Count % 2 == 0 ? -1 : spared.TryDequeue(out string? place) && int.TryParse(place, out int told) ? told : row.Count - 1;
            for (int i = 0; i < row.Count; i += i == left ? 1 : 2)
            {
                var pair = row.Skip(i).Take(i == left ? 1 : 2).ToList();
                float x = pair.Average(static branch => branch.X);
                int winner = pair.FindIndex(branch => branch.Who >= 0 && all[branch.Who].Rounds > round);
                for (int k = 0; k < pair.Count; k++)
                    ways.Add((pair[k].X, height - round * step, x, pair[k].Who, k == winner));
                next.Add((x, winner < 0 ? -1 : pair[winner].Who));
            }
            row = next;
        }
        foreach (var (x, y, toX, who, wins) in ways.OrderBy(way => way.Wins).ThenBy(way => way.Who >= 0 && all[way.Who].IsOurs))
            Line(c, Math.Abs(toX - x) < 1 ? P($"{x},{y}! {x},{y - step}!") : P($"{x},{y}! {x},{y - step * .55f}! {toX},{y - step * .55f}! {toX},{y - step}!"),
                wins ? 6 : 3.2f, !wins ? open : all[who].IsOurs ? Red : won, 0, 0, (int)x);
        var (top, champion) = row[0];
        if (champion >= 0)
            Spot(c, top, 24, 34, Hex("#FFB84C").A(.5f), 12);
        StreetThings.Lantern(c, top, 8, 1.15f, champion >= 0 ? null : Hex("#B7A88C"));
    }
}
