namespace Songfeng.Game.School;

/// <summary>
/// How a school begins: five people are offered, changed to the player's liking, and become its first members. The first
/// of them leads it.
/// </summary>
public sealed class Founding
{
    public const string UsualName = "青岚";
    const int LeaderAge = 20, YearsApart = 3, WeaponQuality = 0;

    public const int Count = 5;

    readonly List<Founder> founders = [];

    /// <param name="genders">Of the first ones; chance decides about the others.</param>
    public Founding(params GenderType[] genders)
    {
        People.UserData.HeardPasts.Clear();
        for (int i = 0; i < Count; i++)
            founders.Add(Offer(leads: i == 0));
        foreach (var (founder, gender) in founders.Zip(genders))
            ChangeGender(founder, gender);
    }

    public IReadOnlyList<Founder> Founders => founders;

    /// <summary>Another past, nature, knowledge and talents. Name, face and gender stay.</summary>
    public void Reroll(Founder founder)
    {
        var character = founder.Character;
        character.Nature = AnyNature();
        DrawFamily(founder);
        character.SpendPoints(founder.Points);
        character.RandomCharacteristics();
    }

    /// <summary>Whoever becomes a man or a woman is another person with another face, and with another name unless the player has written one.</summary>
    public void ChangeGender(Founder founder, GenderType gender)
    {
        if (founder.Character.Gender == gender)
            return;
        founder.Character.Gender = gender;
        founder.Face = DrawFace(founder.Character);
        if (!founder.IsNamed)
            DrawName(founder);
        if (founder.Family?.GenderFlag.Matches(gender) == false)
        {
            DrawFamily(founder);
            founder.Character.RandomCharacteristics();
        }
    }

    /// <summary>An empty half is drawn; a name with words that nobody should have to read is drawn altogether.</summary>
    public void Rename(Founder founder, string surname, string personalName)
    {
        founder.IsNamed |= (surname, personalName) != (founder.Surname, founder.PersonalName);
        founder.Surname = Clean(surname);
        founder.PersonalName = Clean(personalName);
        if (founder.Surname.Length == 0)
            founder.Surname = Texts.GenerateSurname();
        if (founder.PersonalName.Length == 0)
            founder.PersonalName = Texts.GeneratePersonalName(founder.Character.Gender, founder.Surname);
        if (Clean(founder.FullName) != founder.FullName)
            DrawName(founder);
    }

    /// <summary>The five become members, and the game has an archive of its own.</summary>
    public void Found(string schoolName, bool newbieMode)
    {
        var school = OwnSchool.UserData;
        school.Beginning = Beginning.Return;
        People.LeaderChrID = founders[0].Character.ID;
        EventDispatcher.Broadcast(Events.NewGameStepOne);
        school.SchoolName = NameSchool(schoolName);
        school.NewbieMode = newbieMode;
        school.LeaderSurname = founders[0].Surname;
        school.LeaderPersonalName = founders[0].PersonalName;
        foreach (var founder in founders)
            Join(founder);
        founders[0].Character.StandApart();
        OwnSchool.UpdateMoral();
        Archives.BeginArchive(school.SchoolName, founders[0].FullName, newbieMode);
    }

    /// <summary>Who was only offered isn't in the world.</summary>
    public void GiveUp()
    {
        foreach (var founder in founders)
            People.RemoveChr(founder.Character.ID, isDead: false);
    }

    /// <summary>A saved game goes on, also before its first day.</summary>
    public static void GoOn()
    {
        // In an older game he may not do so yet.
        People.GetLeader()?.StandApart();
        switch (OwnSchool.UserData.Beginning)
        {
            case Beginning.Return: TellOfReturn(); break;
            case Beginning.Morning: TellOfMorning(); break;
            case Beginning.LastNight:
                Time.BeginLastNight();
                GlobalManager.ShowGame();
                Quests.GoOn();
                break;
            default: GlobalManager.Instance.StartGame(); break;
        }
    }

    /// <summary>It is told on the last night already, in the snow.</summary>
    public static void TellOfReturn()
    {
        Time.BeginLastNight();
        GlobalManager.Panels.Open(Panel.Prologue, new(OwnSchool.GameData.FirstSceneTexts, BeginLastNight));
    }

    public static void TellOfMorning()
    {
        OwnSchool.UserData.Beginning = Beginning.Morning;
        // Five names, a face and a night's answers are lost with whoever dies in town on his first day, unless they are kept before.
        GlobalManager.Panels.Open(Panel.Prologue, new(OwnSchool.GameData.SecondSceneTexts, () =>
        {
            BeginLife();
            Time.SaveSoon();
        }));
    }

    /// <summary>The five walk up the mountain in the snow, before the first day. The story of that night ends with <see cref="BeginLife"/>.</summary>
    static void BeginLastNight()
    {
        OwnSchool.UserData.Beginning = Beginning.LastNight;
        Entities.SettleMembers();
        Map.MoveTo(IDs.WayUp, Map.GetMapInfo(IDs.WayUp)!.StartRegionID);
        var party = Map.DispatchedChrIDList;
        party.Clear();
        party.AddRange(People.GetPlayerChrIDList());
        GlobalManager.ShowGame();
        Quests.SetQuestStage(IDs.LastNight, 0);
    }

    /// <summary>When the story of the founding has been told, the first day begins.</summary>
    public static void BeginLife()
    {
        OwnSchool.UserData.Beginning = Beginning.Over;
        Time.BeginFirstDay();
        Triggers.ForgetCountdowns();
        var party = Map.DispatchedChrIDList;
        party.Clear();
        party.Add(People.LeaderChrID);
        Items.MoveAllBackpackItemToInventory(moveTaskItem: false);
        Map.MoveTo(Map.GameData.HomeMapID, "0");
        Entities.SettleMembers();
        OwnSchool.SetStartValue();
        foreach (var line in OwnSchool.GameData.SecondSceneTexts)
            Records.AddRecord(CustomColor.Normal, Texts.ReplaceParam(
                Texts.GetText(line.TextID), "School", OwnSchool.UserData.SchoolName));
        GlobalManager.Instance.StartGame();
        EventDispatcher.Broadcast(Events.NewGameStepTwo);
    }

    Founder Offer(bool leads)
    {
        var template = People.GetChrInfoByID(People.GameData.PlayerChrInfoID)!;
        var character = People.Construct(template, (GenderType)GameRandom.Range((int)GenderType.Male, (int)GenderType.Female + 1));
        character.PlayerData = new();
        character.Age = (leads ? LeaderAge : Character.AdultAge) + YearsApart;
        character.Init();
        character.Nature = AnyNature();
        var tables = OwnSchool.GameData;
        var founder = new Founder(character, DrawFace(character),
            leads ? tables.LeaderPointsSet : tables.DisciplePointsSet);
        DrawName(founder);
        DrawFamily(founder);
        character.CharacterSettings.Add(new(ChrSettingType.Experience, leads ? IDs.LeaderPast : People.DrawReturn()!));
        People.HearPast(character);
        character.SpendPoints(founder.Points);
        character.RandomCharacteristics();
        return founder;
    }

    /// <summary>In the first days one sees only the five and those next door: nobody should take one for the other.</summary>
    CharacterImageSet DrawFace(Character who)
    {
        string home = Map.GameData.HomeMapID;
        var neighbours = Map.GetRegions(home).SelectMany(static region => region.ExitInfoList).Select(static exit => exit.LocationID).Distinct()
            .Where(map => map != home).SelectMany(static map => Entities.GetMapEntities(map)).OfType<CharacterEntity>();
        var face = CharacterImageSet.GetRandom(who.Gender, who.Age);
        face.DressHairUnlike(founders.Where(other => other.Character != who).Select(static other => other.Face)
            .Concat(neighbours.Select(static neighbour => People.GetChrImage(neighbour.TargetID))));
        return face;
    }

    static void Join(Founder founder)
    {
        var character = founder.Character;
        character.ApplyBackground();
        People.AddPlayerChr(character);
        character.Name = founder.FullName;
        if (character.GetWeapon() is null)
            character.Dress(EquipmentPosition.Weapon, Items.Make(IDs.FirstWeapon, WeaponQuality));
        if (character.GetCloth() is null)
            character.Dress(EquipmentPosition.Body,
                Items.Make(People.GameData.DefaultClothsMap.GetValueOrDefault(character.Gender)?.GetRandomValue(), Items.RandomQuality()));
        if (character.IsLeader)
            character.Title = Texts.FormatTextID("Title.Leader", OwnSchool.UserData.SchoolName);
        var (least, most) = CharacterModel.GetAppearanceRangeFromImageSet(founder.Face);
        character.SetStatRawValue(CharacterPropertyType.Appearance, GameRandom.Range(least, most + 1));
        People.SetChrImage(character.ID, founder.Face);
        character.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(character);
        character.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
    }

    void DrawName(Founder founder)
    {
        founder.IsNamed = false;
        founder.Surname = Texts.GenerateSurname();
        founder.PersonalName = CharacterModel.FindName(() => Texts.GeneratePersonalName(founder.Character.Gender, founder.Surname),
            name => founders.Exists(other => other != founder && other.PersonalName == name));
    }

    static void DrawFamily(Founder founder)
    {
        var settings = founder.Character.CharacterSettings;
        if (People.DrawPast(ChrSettingType.Family, founder.Character, isBeginning: true) is not { } id)
            return;
        var family = new CharacterSettingData(ChrSettingType.Family, id);
        if (settings.Count == 0)
            settings.Add(family);
        else
            settings[0] = family;
        People.HearPast(founder.Character);
    }

    static ChrNature AnyNature() => (ChrNature)GameRandom.Range(0, People.GameData.CharacterNatureTable.Count);

    /// <summary>What stands on the board when the player has written this.</summary>
    public static string NameSchool(string written) => Clean(written) is { Length: > 0 } name ? name : UsualName;

    /// <summary>As it can stand everywhere, without spaces and marks; "" for a name with words that nobody should have to read.</summary>
    public static string Clean(string name) =>
        TextFilterManager.ApplyFilter(string.Concat(name.Where(c => !char.IsWhiteSpace(c))), out string clean) ? "" : clean;
}
