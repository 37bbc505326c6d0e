using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Ui;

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
            person.Name = name;
            EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
            EventDispatcher.Broadcast(Events.Character.OnNameChanged, person.ID);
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
        mTraitList.Clear();
        foreach (string id in person.Characteristics)
            if (CharacterModel.Instance.GetCharacteristic(id) is { } trait)
            {
                var chip = TransformContainer.Of(mTraitList.InstantiateItem());
                chip["Text"]!.Text!.Text = trait.Name;
                chip.ToolTip.Init(PanelEnum.ToolTip, trait.GetTip(person.Name));
            }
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

    static void ShowFigures(ItemList list, CharacterPropertyType[] properties, Character person)
    {
        for (int i = 0; i < properties.Length; i++)
        {
            var cell = TransformContainer.Of(list.GetItemInList(i) ?? list.InstantiateItem());
            cell["Name"]!.Text!.Text = CharacterModel.Instance.GetPropertyName(properties[i]);
            cell["Value"]!.Text!.Text = person.GetStatText(properties[i]);
            cell.ToolTip.Init(PanelEnum.ToolTip, CharacterModel.Instance.GetPropertyInfo(properties[i])?.GetDesc() ?? "");
        }
    }

    void ShowFacts(Character person)
    {
        var people = CharacterModel.Instance;
        int shown = 0;
        Fact("Gender", people.GetGenderTypeInfo(person.Gender)?.GetName());
        Fact("Age", LocalizationManager.Instance.GetAgeDesc(person.Age));
        Fact("Nature", people.GetCharacterNature(person.Nature).GetName());
        Fact("Class", person.Title.Length > 0 ? person.Title : person.Info?.GetTitle());
        Fact("Rank", MartialSkillModel.Instance.GetSkillRankName(person.rank));
        Fact("Doing", people.GetDispatchingNameByChrID(person.ID));
        Fact("Joined", person.playerData?.JoinDate);
        Fact("Note", person.Group);
        mFactList.TrimItem(shown);

        void Fact(string name, string? value)
        {
            if (string.IsNullOrEmpty(value))
                return;
            var cell = TransformContainer.Of(mFactList.GetItemInList(shown++) ?? mFactList.InstantiateItem());
            cell["Name"]!.Text!.Text = LocalizationManager.Instance.GetText("Sheet." + name);
            cell["Value"]!.Text!.Text = value;
        }
    }

    void ShowStates(Character person)
    {
        const int most = 6;
        int shown = 0;
        foreach (var (id, held) in person.ModifierIDMap)
        {
            if (held.Count == 0 || shown == most || ModifierModel.Instance.GetModifierInfoByID(id) is not { TextureName.Length: > 0 } state)
                continue;
            var cell = TransformContainer.Of(mStateList.GetItemInList(shown++) ?? mStateList.InstantiateItem());
            cell.Image!.Sprite = Path.GetFileNameWithoutExtension(state.TextureName);
            cell.ToolTip.Init(PanelEnum.ToolTip, string.Join('\n', state.Properties.Select(property => property.GetDetail()).Prepend(state.GetDesc()).Prepend(state.GetName())));
        }
        mStateList.TrimItem(shown);
    }

    void ShowSkills(Character person)
    {
        var skills = MartialSkillModel.Instance;
        var texts = LocalizationManager.Instance;
        int shown = 0;
        foreach (var (type, row) in skills.GameData.SkillTypeInfoMap)
        {
            var cell = TransformContainer.Of(mAttainmentList.GetItemInList(shown++) ?? mAttainmentList.InstantiateItem());
            var best = person.GetMartialSkillByType(type, false);
            cell["Name"]!.Text!.Text = row.GetName();
            cell["Bar"]!.Bar!.Set(best?.Lvl ?? 0, MartialSkillData.MaxLevel);
            cell["Rank"]!.Text!.Text = best is null ? texts.GetText("Sheet.Untrained") : skills.GetSkillRankName(best.Rank);
        }
        mAttainmentList.TrimItem(shown);
        shown = 0;
        foreach (var skill in person.MartialSkills.Values.Where(s => s.Info is not null).OrderByDescending(s => s.Lvl))
        {
            var cell = TransformContainer.Of(mSkillList.GetItemInList(shown++) ?? mSkillList.InstantiateItem());
            string types = string.Join('、', skill.Info!.TypeList.Select(type => skills.GetSkillTypeInfo(type).GetName()));
            cell["Name"]!.Text!.Text = skill.Info.GetColorName();
            cell["Type"]!.Text!.Text = person.EquipMartials.Contains(skill.ID) ? texts.FormatTextID("Sheet.Use", types) : types;
            cell["Level"]!.Text!.Text = texts.FormatTextID("Sheet.Level", skill.Lvl, skills.GetSkillRankName(skill.Rank));
            cell["Bar"]!.Bar!.Set(skill.Exp, skill.GetRequireExp());
            cell.ToolTip.Init(PanelEnum.ToolTip, () => TellSkill(skill.Info, person));
        }
        mSkillList.TrimItem(shown);
        shown = 0;
        foreach (var known in person.KnowledgeSkills.Values.OrderByDescending(k => k.Lvl))
        {
            var cell = TransformContainer.Of(mKnowledgeList.GetItemInList(shown++) ?? mKnowledgeList.InstantiateItem());
            var info = KnowledgeModel.Instance.GetKnowledgeInfoByID(known.ID);
            cell["Name"]!.Text!.Text = info?.GetName() ?? "";
            cell["Level"]!.Text!.Text = known.Lvl.ToString();
            cell["Bar"]!.Bar!.Set(known.Lvl, KnowledgeSkillData.MaxLevel);
            cell.ToolTip.Init(PanelEnum.ToolTip, info?.GetDesc() ?? "");
        }
        mKnowledgeList.TrimItem(shown);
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
