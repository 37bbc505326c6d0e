using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Panels;

/// <summary>The sheet of a person, and a list to go through others.</summary>
public sealed class PanelCharacterDetailWithList : PanelBase
{
    const float UpdateTime = 1;

    static readonly CharacterPropertyType[]
        attack = [Atk, ForceAtk, AtkSpeed, HitChance, PoZhao, ForcePenetration, CritHitChance, CritHitDamage, MovePoint],
        defence = [Def, ForceDef, DamageReduce, DodgeChance, ParryChance, ForceResistance, PoisonResist, CounterAttack, AntiCriHitChance],
        life = [WorkEfficiency, Mood, Stress, MaxLoad, Experience, Moral],
        talents = [LvLi, ShenFa, GenGu, WuXing, Lucky, Appearance],
        pools = [HP, MP, Stamina, CharacterPropertyType.Hunger];

    ItemList mChrList = null!, mFactList = null!, mStateList = null!, mAttackList = null!, mDefenceList = null!, mLifeList = null!, mTraitList = null!,
        mAttainmentList = null!, mSkillList = null!, mKnowledgeList = null!;
    Image Portrait = null!;
    Label NameText = null!, DescText = null!;
    Radar Talents = null!;
    Node Pages = null!, Corners = null!;

    List<int> people = [];
    CharacterDetailUIType mode;
    int chrID;
    float sinceLast;

    Character? Shown => CharacterModel.Instance.GetChrByID(chrID);

    protected override void Init(object?[] args)
    {
        mChrList.Init(FillPerson);
        foreach (var list in (ReadOnlySpan<ItemList>)[mFactList, mStateList, mAttackList, mDefenceList, mLifeList, mTraitList, mAttainmentList, mSkillList, mKnowledgeList])
            list.Init();
        foreach (string page in (ReadOnlySpan<string>)["Basic", "Martial", "Knowledge"])
            Container[$"Slips/{page}"]!.SetToggleOnValueChanged(on =>
            {
                if (on)
                    Pages.GetOrAdd<TabGroup>().Switch(page);
            });
        Container["ChangeNameBtn"]!.SetButtonOnClick(Rename);
        Container["ChangeGroupBtn"]!.SetButtonOnClick(ChangeNote);
        Container["DismissalBtn"]!.SetButtonOnClick(AskToDismiss);
        Container["CloseBtn"]!.SetButtonOnClick(Close);
    }

    /// <summary>Whom one can go through, whom to begin with, and what may be done with them if it isn't everything.</summary>
    protected override void Show(object?[] args)
    {
        Refresh(args);
        Listen(Events.Character.OnNameChanged, OnNameChanged);
        Listen(Events.Character.RemovePlayerChr, OnQuit);
    }

    protected override void Refresh(object?[] args)
    {
        (people, chrID, mode) = ([.. (List<int>)args[0]!], (int)args[1]!, args is [_, _, CharacterDetailUIType asked, ..] ? asked : CharacterDetailUIType.Normal);
        mChrList.SetDynamicTotalCount(people.Count);
        mChrList.Reveal(people.IndexOf(chrID));
        ShowPerson();
    }

    protected override void OnUpdate()
    {
        if (!isOpen || (sinceLast += Clock.Delta) < UpdateTime)
            return;
        sinceLast = 0;
        if (Shown is null)
            Close();
        else
            ShowValues();
    }

    void OnNameChanged(int id)
    {
        if (people.IndexOf(id) is >= 0 and var index && mChrList.GetItem(index) is { } cell)
            FillPerson(cell, index);
        if (id == chrID)
            ShowPerson();
    }

    void OnQuit(int id)
    {
        if (id == chrID)
            Close();
    }

    void Rename()
    {
        if (Shown is not { } person)
            return;
        Ask("Sheet.Rename.Title", person.Name, 4, name =>
        {
            if (name.Length == 0)
                return;
            person.Rename(name);
            SocialContactModel.Instance.AddRecord(person.ID, "60042", name);
        });
    }

    void ChangeNote()
    {
        if (Shown is not { } person)
            return;
        Ask("Sheet.Note.Title", person.Group, 6, note =>
        {
            person.Group = note;
            EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
            ShowValues();
        });
    }

    static void Ask(string title, string value, int limit, Action<string> done) => UIManager.Instance.OpenUnique(PanelEnum.EditString, new EditStringArgs
    {
        Title = LocalizationManager.Instance.GetText(title),
        Value = value,
        CharacterLimit = limit,
        TrimSpace = true,
        ConfirmAction = done,
    });

    void AskToDismiss()
    {
        if (Shown is not { } person)
            return;
        if (person.IsInSchool)
            UIManager.Instance.Confirm(LocalizationManager.Instance.FormatTextID(ConstText.ConfirmDismissal, person.Name), () => Dismiss(person));
        else
            Tell(ConstText.DismissalFailed, person.Name);
    }

    static void Dismiss(Character person)
    {
        // Much may have happened while the question stood.
        if (!person.IsJoinedSchool)
            return;
        Tell(ConstText.DismissalMessage, person.Name, SchoolModel.Instance.GameData.DismissalLostPrestige);
        CharacterModel.Instance.OnDiscipleQuit(person, DiscipleQuitType.Dismissal);
        CharacterModel.Instance.AddPanickyDebuff();
    }

    static void Tell(string text, params object[] words) => UIManager.Instance.OpenUnique(PanelEnum.Prompt, new PromptData
    {
        Content = LocalizationManager.Instance.FormatTextID(text, words),
        Buttons = PromptButton.Yes,
        YesText = LocalizationManager.Instance.GetText(ConstText.Confirm),
    });

    void FillPerson(Node node, int index)
    {
        var cell = TransformContainer.Of(node);
        if (CharacterModel.Instance.GetChrByID(people[index]) is not { } person)
            return;
        cell["Head"]!.Image!.ChangeTo(CharacterImageItem.GetPicture(person, head: true));
        cell["Name"]!.Text!.Text = person.Name;
        cell.Toggle!.Group = mChrList.Node.GetAbove<ToggleGroup>();
        cell.Toggle.SetQuietly(person.ID == chrID);
        cell.SetToggleOnValueChanged(on =>
        {
            if (!on || person.ID == chrID)
                return;
            chrID = person.ID;
            ShowPerson();
        });
    }

    void ShowPerson()
    {
        if (Shown is not { } person)
            return;
        Portrait.ChangeTo(CharacterImageItem.GetPicture(person));
        NameText.Text = person.Name;
        bool isOurs = mode == CharacterDetailUIType.Normal && person.IsJoinedSchool;
        Container["ChangeGroupBtn"]!.Button!.Interactable = isOurs;
        Container["ChangeNameBtn"]!.Button!.Interactable = Container["DismissalBtn"]!.Button!.Interactable = isOurs && !person.IsLeader;
        mTraitList.Show(person.Characteristics.Select(CharacterModel.Instance.GetCharacteristic).OfType<Characteristic>(), (chip, trait) =>
        {
            chip["Text"]!.Text!.Text = trait.Name;
            chip.ToolTip.Init(PanelEnum.ToolTip, trait.GetTip(person.Name));
        });
        ShowSkills(person);
        ShowValues();
    }

    void ShowValues()
    {
        if (Shown is not { } person)
            return;
        foreach (var pool in pools)
            if (person.GetStat(pool) is { } stat)
            {
                var bar = Container[pool.ToString()]!;
                bar.Bar!.Set(stat.CurrentValueNormalized);
                bar["Numbers"]!.Text!.Text = stat.GetStatText();
            }
        ShowFigures(mAttackList, attack, person);
        ShowFigures(mDefenceList, defence, person);
        ShowFigures(mLifeList, life, person);
        DescText.Text = person.GetLooks();
        ShowFacts(person);
        ShowStates(person);
        var values = new float[talents.Length];
        for (int i = 0; i < talents.Length; i++)
        {
            values[i] = person.GetCurrentValue(talents[i]);
            Corners.Children[i].Get<Label>()!.Text = $"{CharacterModel.Instance.GetPropertyName(talents[i])}\n<color=#A93A28>{values[i]}</color>";
        }
        Talents.Values = values;
    }

    static void ShowFigures(ItemList list, CharacterPropertyType[] properties, Character person) => list.Show(properties, (cell, property) =>
    {
        cell["Name"]!.Text!.Text = CharacterModel.Instance.GetPropertyName(property);
        cell["Value"]!.Text!.Text = person.GetStatText(property);
        cell.ToolTip.Init(PanelEnum.ToolTip, CharacterModel.Instance.GetPropertyInfo(property)?.GetDesc() ?? "");
    });

    void ShowFacts(Character person)
    {
        var people = CharacterModel.Instance;
        var past = person.characterSettings.Select(setting => setting.Setting).OfType<CharacterSetting>();
        (string Name, string? Value, string Tip)[] facts =
        [
            ("Gender", people.GetGenderTypeInfo(person.Gender)?.GetName(), ""),
            ("Age", LocalizationManager.Instance.GetAgeDesc(person.Age), ""),
            ("Nature", people.GetCharacterNature(person.Nature).GetName(), ""),
            ("Class", person.Title.Length > 0 ? person.Title : person.Info?.GetTitle(), ""),
            ("Rank", MartialSkillModel.Instance.GetSkillRankName(person.rank), ""),
            ("Doing", people.GetDispatchingNameByChrID(person.ID), ""),
            ("Joined", person.playerData?.JoinDate, ""),
            ("Past", past.FirstOrDefault()?.Name, string.Join('\n', past.Select(setting => setting.GetTip(person.Name, person.GetPersonalPronoun())))),
            ("Hurt", string.Join('、', person.InjuryMap.Values.Select(injury => injury.Info?.GetName())), string.Join('\n', person.InjuryMap.Values.Select(injury => TellInjury(injury, person)))),
            ("Note", person.Group, ""),
        ];
        mFactList.Show(facts.Where(fact => !string.IsNullOrEmpty(fact.Value)), (cell, fact) =>
        {
            cell["Name"]!.Text!.Text = LocalizationManager.Instance.GetText("Sheet." + fact.Name);
            cell["Value"]!.Text!.Text = fact.Value!;
            if (fact.Tip.Length > 0)
                cell.ToolTip.Init(PanelEnum.ToolTip, fact.Tip);
            else
                cell.ToolTip.UnInit();
        });
    }

    /// <summary>How bad it is, whether somebody looks after it, and when it will be gone.</summary>
    static string TellInjury(InjuryData injury, Character person)
    {
        string text = LocalizationManager.Instance.FormatTextID("Sheet.Injury", injury.Info?.GetName(), injury.GetLevelText(), injury.GetStatusText());
        return injury.GetMinutesToHeal(person.GetCurrentValue(GenGu)) is { } minutes
            ? text + LocalizationManager.Instance.FormatTextID("Sheet.Heals", TimeModel.GetDurationChineseDate((minutes + 14) / 15)) : text;
    }

    void ShowStates(Character person)
    {
        const int most = 6;
        var states = person.ModifierIDMap.Where(held => held.Value.Count > 0).Select(held => ModifierModel.Instance.GetModifierInfoByID(held.Key))
            .OfType<ModifierInfo>().Where(state => state.TextureName.Length > 0);
        mStateList.Show(states.Take(most), (cell, state) =>
        {
            cell.Image!.Sprite = Path.GetFileNameWithoutExtension(state.TextureName);
            cell.ToolTip.Init(PanelEnum.ToolTip, string.Join('\n', state.Properties.Select(property => property.GetDetail()).Prepend(state.GetDesc()).Prepend(state.GetName())));
        });
    }

    void ShowSkills(Character person)
    {
        var skills = MartialSkillModel.Instance;
        var texts = LocalizationManager.Instance;
        mAttainmentList.Show(skills.GameData.SkillTypeInfoMap, (cell, type) =>
        {
            var best = person.GetMartialSkillByType(type.Key, false);
            cell["Name"]!.Text!.Text = type.Value.GetName();
            cell["Bar"]!.Bar!.Set(best?.Lvl ?? 0, MartialSkillData.MaxLevel);
            cell["Rank"]!.Text!.Text = best is null ? texts.GetText("Sheet.Untrained") : skills.GetSkillRankName(best.Rank);
        });
        mSkillList.Show(person.MartialSkills.Values.Where(s => s.Info is not null).OrderByDescending(s => s.Lvl), (cell, skill) =>
        {
            string types = string.Join('、', skill.Info!.TypeList.Select(type => skills.GetSkillTypeInfo(type).GetName()));
            cell["Name"]!.Text!.Text = skill.Info.GetColorName();
            cell["Type"]!.Text!.Text = person.EquipMartials.Contains(skill.ID) ? texts.FormatTextID("Sheet.Use", types) : types;
            cell["Level"]!.Text!.Text = texts.FormatTextID("Sheet.Level", skill.Lvl, skills.GetSkillRankName(skill.Rank));
            cell["Bar"]!.Bar!.Set(skill.Exp, skill.GetRequireExp());
            cell.ToolTip.Init(PanelEnum.ToolTip, () => TellSkill(skill.Info, person));
        });
        mKnowledgeList.Show(person.KnowledgeSkills.Values.OrderByDescending(k => k.Lvl), (cell, known) =>
        {
            var info = KnowledgeModel.Instance.GetKnowledgeInfoByID(known.ID);
            cell["Name"]!.Text!.Text = info?.GetName() ?? "";
            cell["Level"]!.Text!.Text = known.Lvl.ToString();
            cell["Bar"]!.Bar!.Set(known.Lvl, KnowledgeSkillData.MaxLevel);
            cell.ToolTip.Init(PanelEnum.ToolTip, info?.GetDesc() ?? "");
        });
    }

    /// <summary>What it is like, and what the moves of it do in his hands. Simple ones have a name and no more.</summary>
    static string TellSkill(MartialSkillInfo skill, Character person)
    {
        var moves = skill.MovesInfoMap.Values.Select(move => (Name: skill.GetMovesText(move.ID, "Name"), Does: move.GetDesc(skill, person))).ToLookup(move => move.Does.Length > 0);
        List<string> lines = [skill.GetDesc(), .. moves[true].Select(move => $"【{move.Name}】{move.Does}")];
        if (moves[false].Any())
            lines.Insert(1, string.Concat(moves[false].Select(move => $"【{move.Name}】")));
        return string.Join('\n', lines);
    }
}
