namespace Songfeng.Playtest.Drive;

/// <summary>
/// How often the player is asked, and how often it matters what he says: it moves a fiftieth of the money or the food, a hundredth
/// of the name, or ten of somebody's good will.
/// </summary>
sealed class AnswerDiary
{
    const float Fiftieth = .02f;
    const float Hundredth = .01f;
    const int MuchGoodWill = 10;

    readonly List<string> years = [];
    Standing? before;
    int asked;
    int weighty;

    public void Ask()
    {
        Look();
        before = Standing.Now;
    }

    /// <summary>An answer has told on the school before time goes on.</summary>
    public void Look()
    {
        if (before is not { } then)
            return;
        before = null;
        asked++;
        if (Standing.Now.IsFarFrom(then))
            weighty++;
    }

    public void EndOfYear()
    {
        years.Add($"{asked}, {weighty}");
        asked = 0;
        weighty = 0;
    }

    public IEnumerable<string> Tell() => [$"asked in each year, and how often it mattered: {string.Join("; ", years)}"];

    readonly record struct Standing(int Money, int Food, int Renown, Dictionary<string, int> GoodWill)
    {
        public static Standing Now =>
            new(Items.Money, KitchenModel.CountMeals() + KitchenModel.CountCookable(), OwnSchool.GetPrestige(), new(OwnSchool.UserData.RelationMap));

        public bool IsFarFrom(Standing then) => Differs(Money, then.Money, Fiftieth)
            || Differs(Food, then.Food, Fiftieth)
            || Differs(Renown, then.Renown, Hundredth)
            || GoodWill.Any(one => Math.Abs(one.Value - then.GoodWill.GetValueOrDefault(one.Key)) >= MuchGoodWill);

        static bool Differs(int now, int then, float part) => Math.Abs(now - then) >= MathF.Max(1, then * part);
    }
}
