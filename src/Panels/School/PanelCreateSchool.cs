namespace Songfeng.Panels;

/// <summary>The first choice of a game: who the founders are.</summary>
public sealed class PanelCreateSchool : PanelBase
{
    const int BestTalent = 100;

    ItemList CharacterList = null!, NatureList = null!, CharacteristicList = null!, PropertyList = null!, SkillList = null!;
    InputField SurnameInputField = null!, PersonalNameInputField = null!;
    Toggle MaleToggle = null!, FemaleToggle = null!;
    Label AgeText = null!, PastText = null!;
    Image CharacterImage = null!;

    Founding founding = null!;
    Founder founder = null!;
    bool founded;

    protected override void Init()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[CharacterList, NatureList, CharacteristicList, PropertyList, SkillList])
            list.Init();
        for (var nature = ChrNature.Frank; nature <= ChrNature.Honest; nature++)
        {
            var chosen = nature;
            var row = People.GetCharacterNature(nature);
            var cell = NatureList.AddRow();
            cell["Text"].Text = row.GetName();
            cell.SetOnChosen(() => founder.Character.Nature = chosen);
            cell.ToolTip.Explain(row.GetDesc());
        }
        foreach (var property in People.GameData.TalentPropertyList)
            PropertyList.AddRow()["Name"].Text = People.GetPropertyName(property);
        foreach (string id in Knowledge.GameData.SchoolKnowledgeIDList)
        {
            var cell = SkillList.AddRow();
            var knowledge = Knowledge.GetKnowledgeInfoByID(id);
            cell["Name"].Text = knowledge?.GetName() ?? "";
            cell.ToolTip.Explain(knowledge?.GetDesc());
        }
        MaleToggle.ValueChanged.Set(on => ChangeGender(on, GenderType.Male));
        FemaleToggle.ValueChanged.Set(on => ChangeGender(on, GenderType.Female));
        SurnameInputField.EndEdit.Set(_ => Rename());
        PersonalNameInputField.EndEdit.Set(_ => Rename());
        Container["RandomBtn"].SetButtonOnClick(() =>
        {
            founding.Reroll(founder);
            ShowFounder();
        });
        Container["ConfigImageBtn"].SetButtonOnClick(EditFace);
        Container["FinishBtn"].SetButtonOnClick(() => UI.Open(Panel.NameSchool, Found));
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
    }

    /// <summary>Nobody meets the same five again.</summary>
    public override void OnCancel() => UI.Confirm(Texts.GetText("Founding.AskToLeave"), GlobalManager.Instance.EndGameImmediate);

    protected override void Show()
    {
        founding = new();
        founded = false;
        CharacterList.Clear();
        foreach (var each in founding.Founders)
        {
            var cell = CharacterList.AddRow();
            bool leads = CharacterList.Count == 1;
            cell["LeaderFlag"].Active = leads;
            cell["FollowerFlag"].Active = !leads;
            cell.Toggle.Group = CharacterList.Node.GetAbove<ToggleGroup>();
            cell.SetOnChosen(() =>
            {
                founder = each;
                ShowFounder();
            });
            founder = each;
            ShowInList();
        }
        founder = founding.Founders[0];
        CharacterList.Row(0).Toggle.SetQuietly(true);
        ShowFounder();
    }

    protected override void Hide()
    {
        if (!founded)
            founding.GiveUp();
    }

    void ShowFounder()
    {
        var character = founder.Character;
        (character.Gender == GenderType.Male ? MaleToggle : FemaleToggle).SetQuietly(true);
        NatureList.Row((int)character.Nature).Toggle.SetQuietly(true);
        AgeText.Text = Texts.GetAgeDesc(character.Age);
        SurnameInputField.Text = founder.Surname;
        PersonalNameInputField.Text = founder.PersonalName;
        ShowTexts();
        ShowInList();
        CharacterImage.ChangeTo(PersonPictures.GetPicture(founder.Face, character.GetCloth()?.Info?.ClothSpName, character.Age, forceShow: true));

        CharacteristicList.Clear();
        foreach (string id in character.Characteristics)
            if (People.GetCharacteristic(id) is { } trait)
            {
                var chip = CharacteristicList.AddRow();
                chip["Text"].Text = trait.Name;
                chip.ToolTip.Init(Panel.CharacteristicDetail, new(founder.FullName, trait));
            }
        var talents = People.GameData.TalentPropertyList;
        for (int i = 0; i < talents.Count; i++)
        {
            var cell = PropertyList.Row(i);
            int value = founder.Talent(talents[i]);
            cell["Value"].Text = value.ToString();
            cell["Bar"].Bar.Set(value, BestTalent);
            cell.ToolTip.Init(Panel.PropertyDetail, new(null, talents[i], value));
        }
        var knowledge = Knowledge.GameData.SchoolKnowledgeIDList;
        for (int i = 0; i < knowledge.Count; i++)
            SkillList.Row(i)["Value"].Text = founder.KnowledgeLevel(knowledge[i]).ToString();
    }

    /// <summary>What names him.</summary>
    void ShowTexts()
    {
        Container["Setting"]["Family"].Text = founder.Family?.Name ?? "";
        Introduce(Container["Setting"]["Desc"], founder.Family);
        Introduce(Part.Of(PastText.Node), founder.Character.CharacterSettings is [_, { Setting: { } past }, ..] ? past : null);
    }

    /// <summary>With what he brings along from there, for that is what one chooses by.</summary>
    void Introduce(Part words, CharacterSetting? past)
    {
        words.Text = "";
        words.ToolTip.UnInit();
        if (past is null)
            return;
        string gifts = string.Join('，', past.TellGifts().Select(static gift => $"{gift.Name} {gift.Value}".TrimEnd()));
        words.Text = $"{past.GetTip(founder.FullName, founder.Character.GetPersonalPronoun())}\n{gifts.In(Inks.Malachite)}";
        words.ToolTip.Init(Panel.ChrSettingInfo, new(founder.Character, past, founder.FullName));
    }

    void ShowInList()
    {
        int index = founding.Founders.Index().First(f => f.Item == founder).Index;
        var cell = CharacterList.Row(index);
        cell["Name"].Text = founder.FullName;
        cell["Head"].Image.ChangeTo(PersonPictures.GetPicture(founder.Face, founder.Character.GetCloth()?.Info?.ClothSpName, founder.Character.Age,
            forceShow: true, head: true));
    }

    void ChangeGender(bool on, GenderType gender)
    {
        if (!on || founder.Character.Gender == gender)
            return;
        founding.ChangeGender(founder, gender);
        ShowFounder();
    }

    void Rename()
    {
        founding.Rename(founder, SurnameInputField.Text, PersonalNameInputField.Text);
        SurnameInputField.Text = founder.Surname;
        PersonalNameInputField.Text = founder.PersonalName;
        ShowTexts();
        ShowInList();
    }

    void EditFace()
    {
        var edited = founder;
        UI.Open(Panel.CharacterImageConfig, new(founder.Face.Clone(), founder.Character.Age, (CharacterImageSet face) =>
        {
            edited.Face = face;
            ShowFounder();
        }));
    }

    void Found(string name, bool newbieMode)
    {
        founded = true;
        founding.Found(name, newbieMode);
        Sounds.StopAll();
        Founding.TellOfReturn();
        Close();
    }
}
