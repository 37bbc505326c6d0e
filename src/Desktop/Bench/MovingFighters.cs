using System.Diagnostics;
using Songfeng.Art.Portraits;
using Songfeng.Engine;
using Songfeng.Panels;

namespace Songfeng.Desktop.Bench;

/// <summary>24 fighters in motion on a field that shakes, in a window of 1920 x 1080.</summary>
sealed class BattleFrame() : Figure("battle.frame", "ms", 4)
{
    const int Fighters = 24, InRow = 8, Frames = 300;

    static readonly string[] weapons = ["sword", "blade", "staff", "spear", "fists", "hidden"], movements = ["strike", "hurt", "walk", "parry", "special", "idle"];

    public override double Measure()
    {
        using var screen = new Screen(1920, 1080);
        Pictures.Source = new PaintedPictures();
        Stage.Use(screen);
        var view = new RectNode("battle", Stage.Root).Fill();
        view.Add<Clip>();
        var field = new RectNode("field", view).PlaceAt(0, 0, 1920, 1080);
        // A little larger, so that no bare paper shows when the field shakes.
        new RectNode("ground", field).Fill(-16, -9, -16, -9).Add<Image>().Sprite = "battle_bg_school0";
        var camera = view.Add(new FieldCamera { Field = field, Farthest = 1 });
        FighterView[] fighters = [.. Enumerable.Range(0, Fighters).Select(i =>
            new RectNode($"{i}", field).PlaceAt(200 + i % InRow * 215, 400 + i / InRow * 200, 0, 0).Add(new FighterView
            {
                Who = $"{weapons[i % weapons.Length]}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 2)}", LooksRight = i % InRow < InRow / 2,
            }))];
        foreach (var fighter in fighters)
            foreach (string movement in movements)
                fighter.Prepare(movement);
        Pictures.WaitForAll();

        int turn = 0;
        double median = Median(Enumerable.Range(0, Frames).Select(frame =>
        {
            if (frame % 20 == 0)
                camera.Shake(.3f, 9);
            foreach (var fighter in fighters)
                if (frame % 60 == 0 || fighter.HasEnded)
                    fighter.Play(movements[turn++ % movements.Length]);
            long start = Stopwatch.GetTimestamp();
            Scene.Frame(1 / 60f);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }));
        Scene.Reset();
        return median;
    }
}
