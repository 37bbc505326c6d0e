namespace Songfeng.Desktop.Drive;

/// <summary>How often the player is asked, and how often it matters what he says: it moves a fiftieth of the money or the food, a hundredth of the name, or ten of somebody's good will.</summary>
sealed class AnswerDiary
{
    const float Fiftieth = .02f, Hundredth = .01f;
    const int GoodWill = 10;

    readonly List<(int Asked, int Weighty)> years = [(0, 0)];
    Standing? before;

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
        years[^1] = (years[^1].Asked + 1, years[^1].Weighty + (Standing.Now.IsFarFrom(then) ? 1 : 0));
    }

    public void EndOfYear() => years.Add((0, 0));

    public IEnumerable<string> Tell() => [$"asked in each year, and how often it mattered: {string.Join(", ", years.SkipLast(1).Select(static (year, i) => $"{i + 1}: {year.Asked}, {year.Weighty}"))}"];

    readonly record struct Standing(int Money, int Food, int Renown, Dictionary<string, int> GoodWill)
    {
        public static Standing Now => new(Items.Money, KitchenModel.CountMeals() + KitchenModel.CountCookable(), OwnSchool.GetPrestige(), new(OwnSchool.UserData.RelationMap));

        public bool IsFarFrom(Standing before) => Differs(Money, before.Money, Fiftieth) || Differs(Food, before.Food, Fiftieth) || Differs(Renown, before.Renown, Hundredth)
            || GoodWill.Any(one => Math.Abs(one.Value - before.GoodWill.GetValueOrDefault(one.Key)) >= AnswerDiary.GoodWill);

        static bool Differs(int now, int before, float part) => Math.Abs(now - before) >= MathF.Max(1, before * part);
    }
}
