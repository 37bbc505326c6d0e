namespace Songfeng.Game.Society;

/// <summary>What scripts ask about people who know, love or hate each other, and how they change it.</summary>
static class SocialFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        table.Int("Value GetImpression(Character who, Character other)", "How much the first person likes the second.",
            static (in c) => Ties.FindSocialData(c.Int(0))?.GetImpression(c.Int(1)) ?? 0);
        table.Int("Value GetHatred(Character who, Character other)", "How much the first person hates the second.",
            static (in c) => Ties.FindSocialData(c.Int(0))?.GetHatred(c.Int(1)) ?? 0);
        table.Int("Character GetMate(Character who)", "The person to whom somebody is married; 0 for nobody.",
            static (in c) => Ties.FindSocialData(c.Int(0))?.MateID ?? 0);
        table.Bool("SingleCondition CheckLover(Character who, Character other)", "Whether two people are in love.",
            static (in c) => Ties.FindSocialData(c.Int(0))?.LoverList.Contains(c.Int(1)) == true);
        table.Bool("SingleCondition CheckMate(Character who, Character other)", "Whether two people are married.",
            static (in c) => Ties.FindSocialData(c.Int(0))?.MateID is > 0 and var mate && mate == c.Int(1));
        table.Bool("SingleCondition CheckDevoted(Character who, Character other)",
            "Whether somebody belongs to the other alone, and has nothing to forgive in these days.",
            static (in c) => c.Person(0) is { } who && c.Person(1) is { } other && Ties.IsDevoted(who, other));
        table.Bool("SingleCondition CheckMarriagePapers(Character who, BoolValue has)", "Whether somebody has married before a witness.",
            static (in c) => (Ties.FindSocialData(c.Int(0))?.MateFlag == true) == c.Bool(1));
        table.Bool("SingleCondition CheckMourning(Character who, BoolValue state)",
            "Whether somebody wears white for one who has died, or with false, doesn't.",
            static (in c) => (Ties.FindSocialData(c.Int(0)) is { } data && TieModel.IsMourning(data)) == c.Bool(1));
        table.Text("StringValue GetNamesOfDead(Amount days)",
            "The members who have died in so many days, of many the first three and how many they were; nothing if nobody has.",
            static (in c) => Ties.NameFallen(c.Int(0)));
        table.Text("StringValue GetNamesOfDeadAmong(CharacterList people)", "Those of these members who have died; nothing if all live.",
            static (in c) => c.Object<List<int>>(0) is { } people ? Ties.NameFallen(people) : "");
        table.Int("Value CountDead()", "How many of the school have died.", static (in _) => Ties.Fallen.Count());
        table.Text("StringValue GetAllDead()", "The names of all of the school who have died.",
            static (in _) => Ties.NameAllFallen());
        table.Text("StringValue GetNameOfDead(Character who)", "What a member was called who has died; nothing while he lives.",
            static (in c) => Ties.FindFallen(c.Int(0))?.Name ?? "");
        table.Bool("SingleCondition CanBeWooed(Character who, Character suitor)", "Whether somebody would let himself be wooed by the other.",
            static (in c) => c.Person(0) is { } who && c.Person(1) is { } suitor && Ties.CanBeWooed(who, suitor));
        table.Action("Null ChangeImpress(Character who, Character other, ValueAlterMode how, Value amount)",
            "The first person likes the second more, less or so much.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who || c.Person(1) is not { } other)
                    return;
                var known = Ties.GetSocialData(who.ID).GetOrAddRelation(other.ID);
                known.Impression = ((ValueAlterMode)c.Int(2)).Apply(known.Impression, c.Int(3));
            });
        table.Action("Null SetLover(Character who, Character other)", "Two people are in love from now on.",
            static (in c) => Ties.OnChaseSuccess(c.Int(0), c.Int(1)));
    }
}
