namespace Songfeng.Game.Society;

public sealed partial class TieModel
{
    internal static bool IsMarriage(string code) => code is "h" or "w";

    internal static bool IsLove(string code) => code is "g" or "b";

    /// <summary>"王兴业的妻子": to whom somebody belongs, besides the one who is asked.</summary>
    public IEnumerable<string> TellWhose(Character? who, Character asked) =>
        from id in who is null ? [] : FindSocialData(who.ID)?.Partners ?? []
        where id != asked.ID
        let tie = GetSocialData(id).GetRelation(who!.ID)?.RelationList.Find(static code => IsLove(code) || IsMarriage(code))
        where tie is not null
        select Texts.FormatTextID("Contact.Whose", NameOf(id), GetRelationName(tie));

    /// <summary>
    /// The target becomes this to him: his wife, his son. Whoever becomes kin through the target is found if wanted.
    /// </summary>
    public void SetRelation(int chrID, int targetChrID, string relationID, bool setRelateSocial, bool randomRelateImpression)
    {
        if (chrID == targetChrID)
            return;
        var self = People.GetChrByID(chrID);
        var target = People.GetChrByID(targetChrID);
        if ((IsLove(relationID) || IsMarriage(relationID))
            && !(self is { IsHuman: true, Age: >= Character.AdultAge } && target is { IsHuman: true, Age: >= Character.AdultAge }))
            return;
        var own = GetSocialData(chrID);
        var other = GetSocialData(targetChrID);
        if (IsMarriage(relationID))
        {
            EndMarriage(own, targetChrID);
            EndMarriage(other, chrID);
            own.MateID = targetChrID;
            other.MateID = chrID;
        }
        own.GetOrAddRelation(targetChrID).Add(relationID);
        if (IsLove(relationID))
        {
            own.LoverList.AddOnce(targetChrID);
            other.LoverList.AddOnce(chrID);
        }
        if (self is null)
            return;
        other.GetOrAddRelation(chrID).Add(ReverseRelation(relationID, self.Gender));
        if (setRelateSocial && !IsLove(relationID))
            ShareKin(self, own, other, relationID, randomRelateImpression);
    }

    /// <summary>Whoever is kin to the other becomes his as well, as far as there is a word for it.</summary>
    void ShareKin(Character self, ChrSocialData own, ChrSocialData other, string relationID, bool randomRelateImpression)
    {
        foreach (var (kin, known) in other.RelationMap.ToArray())
        {
            if (kin == self.ID || own.RelationMap.ContainsKey(kin))
                continue;
            var codes = known.RelationList.Where(code => !IsLove(code))
                .Select(code => Selector2ID($",{relationID},{code}{Seniority(code, kin)}", self.Gender)?.FirstOrDefault())
                .OfType<string>().ToList();
            if (codes.Count == 0)
                continue;
            int impression = randomRelateImpression ? GameRandom.Range(0, ChrRelation.MostImpression + 1) : 0;
            var there = own.GetOrAddRelation(kin);
            there.Impression = impression;
            // Whoever knew him before thinks of him as before.
            if (GetSocialData(kin).GetRelation(self.ID) is not { } back)
                (back = GetSocialData(kin).GetOrAddRelation(self.ID)).Impression = impression;
            foreach (string code in codes)
            {
                there.Add(code);
                back.Add(ReverseRelation(code, self.Gender));
            }
        }

        // A child of one's parent is an elder or a younger one.
        string Seniority(string code, int kin) => relationID is "m" or "f" && code is "s" or "d" && People.GetChrByID(kin) is { } sibling
            ? sibling.Age < self.Age ? "&l" : "&o"
            : "";
    }

    void UnsetRelation(int chrID, int targetChrID, string relationID)
    {
        if (chrID == targetChrID)
            return;
        var own = GetSocialData(chrID);
        var other = GetSocialData(targetChrID);
        own.GetRelation(targetChrID)?.RelationList.Remove(relationID);
        other.GetRelation(chrID)?.RelationList.Remove(ReverseRelation(relationID, People.GetChrByID(chrID)?.Gender ?? GenderType.Male));
        if (IsMarriage(relationID))
            own.MateID = other.MateID = 0;
        if (!IsLove(relationID))
            return;
        own.LoverList.Remove(targetChrID);
        other.LoverList.Remove(chrID);
    }

    /// <summary>Whoever marries somebody else is no longer anybody's spouse.</summary>
    void EndMarriage(ChrSocialData one, int next)
    {
        if (one.MateID is not (> 0 and var former) || former == next)
            return;
        foreach (string code in one.GetRelation(former)?.RelationList.Where(IsMarriage).ToArray() ?? [])
            UnsetRelation(one.ChrID, former, code);
        one.MateID = GetSocialData(former).MateID = 0;
    }
}
