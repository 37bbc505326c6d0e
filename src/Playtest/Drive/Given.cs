/*
 * Ties the words of a test script to actions that change the game's own models directly. A short
 * action stands in the table itself, a longer one in a method below it, and several of those are
 * public so that other drivers can call them too. The class keeps no state of its own: whatever a
 * step does lies in the models, so the order of steps in a script counts. A game has to be founded
 * or loaded before its people can be changed, and steps that bring strangers put them where the
 * party stands at that moment. Whatever takes time is waited for through the player, and a word
 * that fits nothing mostly ends in a StepException.
 */
using System.Formats.Tar;
using System.IO.Compression;
using System.Text.RegularExpressions;
using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Drive;

/// <summary>Steps that no player can take: they bring the game to where a script wants to begin.</summary>
static class Given
{
    /// <summary>
    /// Only a very long countdown, not a lasting switch: the step "questions" ends it early by
    /// removing the flag "asked".
    /// </summary>
    const int Forever = 1_000_000;

    /// <summary>
    /// An entry has its name, the words it takes with the optional ones in brackets, what it brings
    /// about, and the action. The action gets the player and the words after the name, counted from
    /// 0, and must itself look at how many there are before it reads an optional one.
    /// </summary>
    public static readonly Step[] Steps =
    [
        new("author", "", "before the start: F1 opens the desk of those who write the game", static (_, _) => PanelConsole.Place()),
        new("school", "[GENDER,GENDER]", "a new one on its first morning, without the story and its questions; its first people are these", static (p, w) =>
        {
            // Without a word the list is empty, and AuthorsGame gets no genders at all. Questions
            // are silenced only after Found has waited for the game to stand, so that the flag
            // lands in the new game.
            Found(p, w.Length == 0 ? [] : [.. w[0].Split(',').Select(Step.One<GenderType>)]);
            AskNothing();
        }),
        new("members", "N", "the school has so many people", static (_, w) =>
        {
            // People are settled after enrolling, so that those who have just come are among them.
            StartedGame.Enrol(Step.Whole(w[0]));
            Entities.SettleMembers();
        }),
        new("load", "FOLDER", "the latest game that somebody has saved in this user folder, or packed in this file, which stays as it is",
            static (p, w) => Load(p, w[0])),
        new("learn", "SKILL LEVEL [NAME]", "everybody in the school, or this one, has come so far with a martial skill or a knowledge", (_, w) =>
        {
            // Exactly three words choose one member, otherwise all are taken. Each ID is looked
            // for among the knowledge first and among the martial skills second; one found in
            // neither throws at the first member, before anybody has changed.
            foreach (var member in w is [_, _, var name] ? [Member(name)] : People.Members)
                if (Knowledge.GetKnowledgeInfoByID(w[0]) is not null)
                    member.ChangeKnowledgeSkillLevel(w[0], Step.Whole(w[1]), ValueAlterMode.Set);
                else if (Skills.GetSkillInfoByID(w[0]) is null)
                    throw new StepException($"There is no skill '{w[0]}'.");
                else
                {
                    // The skill is learned before its level is set. The level is set and not
                    // added, so "learn" with 5 and then with 3 asks for level 3.
                    member.LearnMartialSkill(w[0], showLog: false);
                    member.ChangeMartialSkillLevel(w[0], Step.Whole(w[1]), ValueAlterMode.Set);
                }
        }),
        new("recipe", "RECIPE", "the school knows how to make this", static (_, w) =>
        {
            // Collect answers false in either case, which is why the message names both.
            if (!Recipes.Collect(w[0]))
                throw new StepException($"'{w[0]}' is known already, or can't be made.");
        }),
        new("research", "[ID]", "the school has found out all there is, or begins with this, whatever it lacks", static (_, w) =>
        {
            // No word completes everything. With an ID, only research whose status is Unlocked
            // passes; an unknown ID and any other status end in the same message.
            if (w.Length == 0)
                Research.CompleteAll();
            else if (Research.ResearchInfos.GetValueOrDefault(w[0]) is not { } research || Research.GetResearchData(w[0])?.Status != ResearchStatus.Unlocked)
                throw new StepException($"'{w[0]}' can't be found out now.");
            else
            {
                // It is started first and only then made the one that the school works on.
                Research.StartResearch(research);
                Research.SetCurResearch(research);
            }
        }),
        new("gather", "N", "everybody in the school has so much potential and true qi", (_, w) => Everybody(member =>
        {
            // Both amounts are added to what a member has already, so they build on earlier steps.
            member.AddPotential(Step.Whole(w[0]));
            Channels.AddZhenqi(member.ID, Step.Whole(w[0]));
        })),
        new("feel", "NAME NAME IMPRESSION HATRED", "what one member of the school thinks of another", (_, w) =>
        {
            // This goes one way only: the first thinks so of the second, and what the second
            // thinks stays as it is. The relation is made if the two had none, and both numbers
            // replace the old ones.
            var relation = Ties.GetSocialData(Member(w[0]).ID).GetOrAddRelation(Member(w[1]).ID);
            relation.Impression = Step.Whole(w[2]);
            relation.Hatred = Step.Whole(w[3]);
        }),
        new("work", "WORK [NAME]", "everybody in the school has it on his timetable, or this one alone",
            (_, w) => Everybody(member => Schedules.GetScheduleData(member.ID)?.Set(Step.One<DispatchType>(w[0]), w.Length == 1 || member.Name == w[1]))),
        new("build", "TYPE", "one more of this type stands", (_, w) => Build(Step.One<BuildingType>(w[0]))),
        new("building", "TYPE", "one of this type stands, and its panel opens", (_, w) => Buildings.OpenBuildingUI(FindBuilding(Step.One<BuildingType>(w[0])))),
        new("own", "REGION", "the school has bought it, whatever it costs", static (_, w) => Own(w[0])),
        new("hurt", "NAME HURT PROGRESS", "a member of the school has this hurt, or this poison in him", (_, w) => Hurt(Member(w[0]), w[1], Step.Whole(w[2]))),
        new("store", "THING N", "so many more of them lie in the storehouse", (_, w) => Items.CreateItemInInventory(w[0], Step.Whole(w[1]), 0, showLog: false)),
        new("empty", "", "nothing is left in the storehouse", (_, _) =>
        {
            // Only the storehouse is asked for, so the party's bags keep what they hold. Each
            // stack is consumed by its full amount.
            var all = Items.GetThings(inBackpack: false);
            foreach (var item in all)
                Items.ConsumeStack(item.ID, item.Amount);
        }),
        new("worn", "THING N", "all of them that there are have only so much durability left", (_, w) =>
        {
            // Things in store and things that members wear are both listed by ID and then looked
            // up together. An ID without data gives null, which equals no kind and is passed over.
            foreach (var item in Items.GetInventoryList(ItemType.Equipment)
                .Concat(People.Members.SelectMany(static member => member.EquipMap.ToArray()))
                .Select(Items.GetItemDataByID))
                if (item?.InfoID == w[0])
                    item.SetProperty(ItemProperty.Durability, Step.Whole(w[1]));
        }),
        new("spend", "N", "so much money is gone", (_, w) => Items.AddMoney(-Step.Whole(w[0]), showMsg: false)),
        new("carry", "THING N", "so many more of them are in the party's bags",
            (_, w) => Items.CreateItemInBackpack(w[0], Step.Whole(w[1]), 0, showMsg: false)),
        new("brew", "THING,THING", "the party has a poison of these with it", (_, w) =>
        {
            // All ingredients are looked up before the first is created. A thing named twice, as
            // in "A,A", is put in the bags twice and goes into the poison twice.
            ItemInfo[] ingredients = [.. w[0].Split(',').Select(static id => Items.ItemInfoMap[id])];
            foreach (var ingredient in ingredients)
                Items.CreateItemInBackpack(ingredient.ID, 1, 0, showMsg: false);
            // The ingredients have to lie in the bags before this call, and there has to be a
            // leader who makes the poison.
            Poisons.MakePoison(PoisonBench.OnTheWay, People.GetLeader()!, ingredients, []);
        }),
        new("meet", "NAME", "somebody out in the world: his sheet opens", (_, w) =>
        {
            // The name must match exactly, and the first who bears it is taken. Members of the
            // school aren't left out of the search.
            var found = People.UserData.ChrMap.Values.FirstOrDefault(person => person.Name == w[0])
                ?? throw new StepException($"Nobody in the world is '{w[0]}'.");
            // The window wants a list to leaf through and the one to show; here the list holds
            // nobody but him.
            UI.Open(Panel.CharacterDetailWithList, new(new List<int> { found.ID }, found.ID));
        }),
        new("bring", "KIND", "a stranger of this kind comes to where the party is", (_, w) => Stranger(w[0])),
        new("avenger", "KIND HATRED", "a stranger of this kind hates the leader so much, and comes for his revenge",
            static (_, w) => Ties.RevengePlayer(Enemy(w), People.LeaderChrID)),
        new("hirer", "KIND HATRED", "the same, but he sends others", static (_, w) => Ties.SendKillers(Enemy(w), People.GetLeader()!, kills: false)),
        new("errand", "ERRAND [WHO,WHO]", "it comes up, and these people of the land have to do with it",
            (_, w) => AskFor(w[0], w is [_, var who] ? who.Split(',') : [])),
        new("renown", "N", "the school has so much more of it, and whoever stands where the party is adores its leader", (_, w) =>
        {
            // Renown is added, but the impression is set outright. It reaches only those strangers
            // who are in the region now, so whoever comes later thinks as before.
            OwnSchool.ChangePrestige(Step.Whole(w[0]), showMsg: false);
            foreach (var entity in Map.GetCurRegionInfo()!.GetEntities())
                if (entity is CharacterEntity { Character: { IsJoinedSchool: false } stranger })
                    Ties.GetSocialData(stranger.ID).GetOrAddRelation(People.LeaderChrID).Impression = 100_000;
        }),
        new("stand", "PLACE REGION", "the party finds itself there", (p, w) =>
        {
            // Else it would go there only after its last step, and whoever is brought next would come to where it is now.
            p.Until(static () => Map.IsOnItsWay ? "the party is still on its way." : null);
            Map.MoveTo(w[0], w[1]);
        }),
        new("date", "SEASON HOUR WEATHER [YEAR] [DAY]", "the first day of the first year or these ones, a minute before", (_, w) =>
            SetDate(Step.One<Season>(w[0]), Step.Whole(w[1]), Step.One<Weather>(w[2]), w is [_, _, _, var year, ..] ? Step.Whole(year) : 1,
                w is [_, _, _, _, var day] ? Step.Whole(day) : 1)),
        new("seek", "KIND", "the party finds itself beside somebody or something of this kind, somewhere in the same place", static (_, w) =>
        {
            // It is sought by its kind, not by its name, and only on the current map. Whatever
            // isn't in the state Normal is passed over, and the first that fits is taken.
            var found = Entities.GetMapEntities(Map.CurMapID).FirstOrDefault(thing => thing.InfoID == w[0] && thing.State == EntityState.Normal)
                ?? throw new StepException($"There is no '{w[0]}' here.");
            // The map stays the same and only the region changes, to the one where the thing was
            // found.
            Map.MoveTo(Map.CurMapID, found.RegionID);
        }),
        new("places", "NAME N [PLACE]", "sheets with pictures of every region of the land or of this place, with so many people in it", static (p, w) =>
            PlaceSheets.Take(p, w[0], Step.Whole(w[1]), string.Join(' ', w[2..]))),
        new("lodgings", "NAME N [PLACE]", "the same of every room that innkeepers let", static (p, w) =>
            PlaceSheets.TakeRooms(p, w[0], Step.Whole(w[1]), string.Join(' ', w[2..]))),
        new("rooms", "NAME N", "sheets with pictures of every building of the school, with so many people at work in it", static (p, w) =>
            RoomSheets.Take(p, w[0], Step.Whole(w[1]))),
        new("windows", "NAME", "sheets with pictures of every window, as this school sees it", static (p, w) => WindowSheets.Take(p, w[0])),
        new("curious", "", "somebody opens every window and chooses all there is in it", static (p, _) => CuriousPlayer.Play(p)),
        new("climbed", "FLOOR", "the party has once come so far in the tower", static (_, w) =>
        {
            // The tower takes its progress as if from a saved game. The floor reached is one above
            // the last finished: "climbed 5" writes 4, and "climbed 1" writes 0, which means none
            // is finished.
            var saved = SaveFiles.None;
            saved.Write("Tower", new TowerUserData { MaxFinishedStage = Step.Whole(w[0]) - 1 });
            Tower.LoadUserData(saved);
        }),
        new("fight", "N KIND,KIND", "strangers of these kinds come to the first N of the school, and mean it",
            static (_, w) => Quarrel(Step.Whole(w[0]), w[1].Split(','))),
        new("wanted", "NOTICE", "it hangs on the board, and whoever it is about is where it says", (_, w) =>
            Bounties.Post(Bounties.Infos.GetValueOrDefault(w[0]) ?? throw new StepException($"There is no notice '{w[0]}'."))),
        new("challenger", "KIND", "whoever has this number among those from abroad waits in town",
            (_, w) => Challenges.CreateChallenger(Challenges.Kinds[Step.Whole(w[0])])),
        new("heard", "", "the player has heard every hint", (_, _) => Guides.TellNothing()),
        new("questions", "", "from now on stories come and ask", (_, _) => Triggers.RemoveCountdownFlag("asked")),
        new("tell", "STORY", "its trigger begins now, whatever the day", (_, w) =>
        {
            // The context is only lent, and goes back when the step ends, also when it ends in an
            // exception.
            using var context = Contexts.Lend();
            // The story's own conditions are skipped, so the false that is reported here isn't
            // about the day or the hour.
            if (!Triggers.ExecuteIgnoreEvent(w[0], showFailedMsg: false, context, ignoreCondition: true))
                throw new StepException($"There is no story '{w[0]}'.");
        }),
        new("stories", "FOLDER [N|WORD]", "pictures of all lines whose author says what is seen beside them, of N that chance draws, or of those named so",
            static (p, w) => StoryPictures.Take(p, w[0], w.ElementAtOrDefault(1) ?? "")),
        new("staged", "[N|WORD]", "the same in words, in lines.txt: how people take each line, and what everybody does beside it",
            static (p, w) => StoryPictures.Take(p, null, w.ElementAtOrDefault(0) ?? "")),
        new("call", "FUNCTION(ARGUMENTS)", "any function of scripts, written as in tables; prints its answer", static (_, w) => Call(string.Join(' ', w))),
        new("reload", "", "the game is saved as it stands, left, and loaded", static (p, _) => Reload(p)),
        new("days", "N", "of the game pass, as fast as the player can let them; questions get their first answer", (p, w) => Days.Live(p, Step.Whole(w[0]))),
        new("clumsy", "MEMBERS N", "somebody founds a school of so many, and does N things in it that nobody means to do", static (p, w) =>
            ClumsyPlayer.Play(p, Step.Whole(w[0]), Step.Whole(w[1]))),
        new("lived", "N", "days, in which somebody has built, sown and traded as most people would", (p, w) => PlayedYear.Live(p, Step.Whole(w[0]))),
    ];

    /// <summary>No story comes with a question from now on.</summary>
    public static void AskNothing() => Triggers.SetCountdownFlag("asked", Forever);

    /// <summary>
    /// The words of the step were joined again with single spaces, so a call may contain spaces
    /// between its arguments.
    /// </summary>
    static void Call(string text)
    {
        try
        {
            // An answer that is null or empty prints nothing.
            if (ScriptTrial.Run(text) is { Length: > 0 } answer)
                Console.WriteLine($"{text} = {answer}");
        }
        catch (FormatException e)
        {
            // Text that can't be read as a call becomes a failure of the step with the same
            // message. Other exceptions pass through as they are.
            throw new StepException(e.Message);
        }
    }

    /// <summary>
    /// Founds a school with these genders, or with none given, and returns only when nothing of
    /// "Main" is missing any more, so that the caller can go on at once.
    /// </summary>
    public static void Found(Player player, params GenderType[] genders)
    {
        // The archives have to be read before a school can be founded. The player goes on until
        // the function returns null; as long as it returns a text, that tells what is still
        // awaited.
        var loading = Archives.LoadOnStart();
        player.Until(() => loading.IsDone ? null : "the game isn't read");
        AuthorsGame.Found(genders);
        player.Until(static () => Step.Missing(["Main"]));
    }

    static void Reload(Player player)
    {
        // The archive is held here because the game is ended before it is loaded again. Its last
        // automatic slot is looked up only after saving is done, so that it is the one just
        // written.
        var archive = Archives.CurArchiveData!;
        var saving = Archives.SaveAutoData();
        player.Until(() => saving.IsDone ? null : "the game isn't saved");
        GlobalManager.Instance.EndGameImmediate();
        Load(player, archive, archive.AutoSlots[^1], isAuto: true);
    }

    /// <summary>
    /// Puts somebody's saved files in the place of the user's own and loads the latest game among
    /// them. The source is only read: a folder is copied, a packed file is unpacked.
    /// </summary>
    static void Load(Player player, string folder)
    {
        // Loading needs the running game, so this is asked before any file is touched.
        if (!GlobalManager.HasInstance)
            throw new StepException("Nothing has begun yet: first 'start'.");
        // Null means that the path is a packed file; otherwise this is the folder where somebody
        // has played. A wrong path throws here, before the user's folder is deleted.
        string? played = File.Exists(folder) ? null : StartedGame.FindPlayed(folder) ?? throw new StepException($"Nobody has played in '{folder}'.");
        // Older games have to go, or the search for the latest could find one of them instead.
        UserFolder.DeleteFolder(UserFolder.At("User"));
        if (played is not null)
            StartedGame.Copy(played, UserFolder.Path);
        else
        {
            // The packed file is a tar archive under Brotli. It is unpacked into a folder made
            // anew, so there is nothing to overwrite.
            using var packed = new BrotliStream(File.OpenRead(folder), CompressionMode.Decompress);
            TarFile.ExtractToDirectory(packed, Directory.CreateDirectory(UserFolder.At("User")).FullName, overwriteFiles: false);
        }
        // The files have just been exchanged, so the archives are looked for again before the
        // latest is chosen.
        Archives.FindArchives();
        var (archive, slot, isAuto) = Archives.FindLatest() ?? throw new StepException($"Nobody has played in '{folder}'.");
        Load(player, archive, slot, isAuto);
    }

    /// <summary>
    /// Waits in two stages: first until the slot is loaded, then until "Main" is there.
    /// </summary>
    public static void Load(Player player, ArchiveData archive, ArchiveSlotData slot, bool isAuto)
    {
        var loading = Archives.LoadSlot(archive.ID, slot.Index, isAuto);
        player.Until(() => loading.IsDone ? Step.Missing(["Main"]) : "the game isn't loaded");
    }

    /// <summary>
    /// "@2" is the name of the second in the school, whoever that is today; "@foe" the place where the first opponent stands in
    /// a fight; "@hair" what was noted under this word.
    /// </summary>
    public static string Named(string word) => Regex.Replace(word, @"@(\d|[a-z]+)", static found => found.Groups[1].Value switch
    {
        "foe" => Fight.Entities.FirstOrDefault(static one => one.Team != 0 && one.IsAlive) is { GridPos: var place } ? $"Cell{place.Q}_{place.R}"
            : throw new StepException("Nobody stands against the school."),
        [>= '0' and <= '9'] number => People.Members.ElementAtOrDefault(Step.Whole(number) - 1)?.Name
            ?? throw new StepException($"Nobody is number {number} in the school."),
        var name => Step.Noted.GetValueOrDefault(name) ?? throw new StepException($"Nothing was noted as '{name}'."),
    });

    /// <summary>The clock reads it as from a saved game.</summary>
    public static void SetDate(Season season, int hour, Weather weather, int year, int day)
    {
        // The clock counts seconds, and a minute is taken off so that the wanted hour is about to
        // strike. If the day has number 3 and the hour is 8, this gives (3 * 24 + 8) * 3600 - 60 =
        // 287940, which is 7:59 on that day; hour 0 gives 23:59 of the day before.
        const int SecondsPerHour = 3600;
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData
        {
            GameNow = (GameDateTime.DayOf(new GameDateTime(year, (int)season + 1, day, 0, 0).Date) * 24 + hour) * SecondsPerHour - 60,
            Weather = weather,
        });
        // The clock is started only after it has read the new time.
        Time.LoadUserData(saved);
        Time.StartTime();
    }

    /// <summary>
    /// The name must match exactly; if two share it, the first in the school is taken.
    /// </summary>
    static Character Member(string name) =>
        People.Members.FirstOrDefault(member => member.Name == name) ?? throw new StepException($"There is no '{name}' in the school.");

    /// <summary>
    /// One word serves for both kinds of harm: it is tried as a poison first, and as an injury only
    /// if no poison has this ID.
    /// </summary>
    static void Hurt(Character member, string hurt, int progress)
    {
        if (Poisons.GetPoisonEffect(hurt) is null)
        {
            // Neither poison nor injury: this is thrown before the member is changed.
            if (Injuries.GetInjuryInfoByID(hurt) is null)
                throw new StepException($"There is no hurt '{hurt}'.");
            member.AddInjury(hurt, progress);
            return;
        }
        // A poison isn't given its progress when it is added, as an injury is. It is therefore
        // fetched again as the last in the member's list, which is right only as long as a new
        // poison goes to the end.
        member.AddPoison(-1, new PoisonEffectData(hurt, 1));
        Poisons.GetPoison(member.PoisonList[^1])!.Progress = progress;
    }

    /// <summary>Somebody of this kind stands where the leader is.</summary>
    public static CharacterEntity Stranger(string kind)
    {
        // The list is filled by the call, and stays empty if the kind yields nobody.
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        if (made.Count == 0)
            throw new StepException($"There is nobody of the kind '{kind}'.");
        // Scripts find him where they have brought him.
        made[0].SetTemporaryValue(EntityTempValue.PauseAI, 1);
        // He comes to the region where the party is at this moment. The cast after it holds only
        // for kinds that are people, so a kind of thing can't be brought this way.
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, made[0]);
        return (CharacterEntity)made[0];
    }

    /// <summary>
    /// At least one kind is needed, since the first stranger gives the line of attack. If the
    /// school has fewer than the wanted members, all of them fight.
    /// </summary>
    public static void Quarrel(int members, string[] kinds)
    {
        // The list has to be made here and now: Stranger creates somebody at each call, and the
        // strangers are gone through again below, which would otherwise bring new ones.
        var strangers = kinds.Select(Stranger).ToList();
        Map.SetBattle(new()
        {
            Players = [.. People.Members.Take(members).Select(static member => member.ID)],
            Enemies = [.. strangers.Select(static stranger => stranger.ID)], NoDeath = true,
            Line = strangers[0].GetAttackLine(),
        });
    }

    /// <summary>
    /// Takes the kind and the hatred, in this order, for the steps "avenger" and "hirer", which
    /// differ only in what they do with him afterwards.
    /// </summary>
    static CharacterEntity Enemy(string[] words)
    {
        var enemy = Stranger(words[0]);
        // Hatred goes from the stranger to the leader, not back.
        Ties.ChangeHatred(enemy.TargetID, People.LeaderChrID, Step.Whole(words[1]));
        return enemy;
    }

    /// <summary>One of this type, which is built if there is none.</summary>
    public static int FindBuilding(BuildingType type)
    {
        // Nothing is built while one is available, so repeated calls find the same type standing.
        if (Buildings.GetAvailableBuilding(type) is null)
            Build(type);
        // It is asked again because Build may just have added it; Build throws if there is no
        // land, so this line isn't reached without a building.
        return Buildings.GetAvailableBuilding(type)!.Value;
    }

    /// <summary>
    /// Houses in town aren't built but come with a region. If none of this type is finished, the
    /// first region whose type belongs to it is bought; if no region does, First throws.
    /// </summary>
    public static int FindTownHouse(BuildingType type)
    {
        // Finished houses are counted anew after the purchase, and the first of them is returned.
        if (Buildings.GetFinished(type).Count == 0)
            Own(Estates.GameData.RegionInfoMap.First(region => Estates.GameData.RegionBuildingTypeMap.GetValueOrDefault(region.Value.Type) == type).Key);
        return Buildings.GetFinished(type)[0].ID;
    }

    static void Own(string region)
    {
        // The purse is filled for the purchase and put back afterwards. With 200 coins the school
        // still has 200 when it owns the region, whatever the price was.
        int purse = Items.Money;
        Items.Money = ItemModel.MostMoney;
        Estates.BuyRegion(region);
        Items.Money = purse;
    }

    /// <summary>
    /// The building is added on the home map and finished at once, so no time passes and nobody has
    /// to work on it. Without a site it throws before anything is added.
    /// </summary>
    static void Build(BuildingType type) =>
        Buildings.FinishBuilding(Buildings.AddBuilding(type, Map.GameData.HomeMapID, FindSite() ?? throw new StepException("No land is left."))!);

    /// <summary>Where something can be built. What lies in the way is cleared if there is no room else.</summary>
    public static string? FindSite()
    {
        // Obstacles are cleared only if there is no free site, as this changes the whole ground.
        // The site is then asked for again, and null means that there is still none.
        if (Buildings.FreeSite is null)
            Obstacles.ClearAll();
        return Buildings.FreeSite;
    }

    /// <summary>
    /// The change is called for each member, also where a step means only one: "work" with a name
    /// passes true for that member and false for the others, who thereby lose this work from their
    /// timetables.
    /// </summary>
    static void Everybody(Action<Character> change)
    {
        foreach (var member in People.Members)
            change(member);
    }

    /// <summary>Chance chooses again until it finds them.</summary>
    static void AskFor(string name, string[] who)
    {
        // So many draws at most, so that a wish that can't be met ends in an exception and not in
        // an endless loop.
        const int tries = 1000;
        // The people wanted are compared with the first ones of the errand, in the same order:
        // "A,B" doesn't accept an errand with B before A. With nobody named, the first draw fits.
        // One that doesn't fit is removed before the next is drawn, so only the right one remains.
        for (int i = 0; i < tries && Errands.GenerateQuestData(name) is { } errand; i++)
            if (errand.EntityList.Select(static one => one.ID).Take(who.Length).SequenceEqual(who))
                return;
            else
                Errands.RemoveQuest(errand.ID);
        // Reached when no errand could be generated at all, or when every draw had other people in
        // it.
        throw new StepException($"There is no errand '{name}' for them at this hour.");
    }
}
