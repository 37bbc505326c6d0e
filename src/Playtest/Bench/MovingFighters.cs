using Songfeng.Art.Portraits;

namespace Songfeng.Playtest.Bench;

/// <summary>24 fighters in motion on a field that shakes, in a window of 1920 x 1080.</summary>
sealed class BattleFrame() : Figure("battle.frame", "ms", 4)
{
    public override double Measure() => Median(CrowdedField.Frames());
}

/// <summary>The longest of these frames.</summary>
sealed class LongestBattleFrame() : Figure("battle.frame.longest", "ms", 16)
{
    public override double Measure() => CrowdedField.Frames().Max();
}

static class CrowdedField
{
    const int Fighters = 24, InRow = 6, Count = 300;

    static readonly string[] weapons = ["sword", "blade", "staff", "spear", "fists", "hidden"],
        movements = ["strike", "hurt", "walk", "parry", "special", "idle"];

    public static double[] Frames()
    {
        using var screen = new Screen(1920, 1080);
        Pictures.Source = new PaintedPictures();
        Stage.Use(screen);
        var view = new RectNode("battle", Stage.Root).Fill();
        view.Add<Clip>();
        var field = view.Add<BattleField>();
        field.Background = "battle_bg_school0";
        for (int i = 0; i < Fighters; i++)
            field.Enter(i, $"{weapons[i % weapons.Length]}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 2)}",
                new(i % InRow * 2 - 5, i / InRow * 2 - 3), looksRight: i % InRow < InRow / 2);
        foreach (var fighter in field.Fighters)
            foreach (string movement in movements)
                fighter.Figure.Prepare(movement);
        Pictures.WaitForAll();
        foreach (int _ in (ReadOnlySpan<int>)[1, 2]) // the field is there before anybody moves
            Scene.Frame(1 / 60f);

        int turn = 0;
        var times = new double[Count];
        for (int frame = 0; frame < Count; frame++)
        {
            if (frame % 20 == 0)
                field.Camera.Shake(.3f, 9);
            foreach (var fighter in field.Fighters)
                if (frame % 60 == 0 || fighter.Figure.HasEnded)
                    fighter.Figure.Play(movements[turn++ % movements.Length]);
            double start = OwnTime.Now;
            Scene.Frame(1 / 60f);
            times[frame] = OwnTime.Now - start;
        }
        Scene.Reset();
        return times;
    }
}
