namespace Songfeng.Game.Ui;

/// <summary>Changes a face part by part. The face that was given stays as it is; who asked gets the new one.</summary>
public sealed class PanelCharacterImageConfig : PanelBase
{
    ItemList ConfigList = null!;
    Image Preview = null!;
    Label Charm = null!;

    CharacterImageSet face = null!;
    Action<CharacterImageSet> done = null!;
    int age;

    protected override void Init(object?[] args)
    {
        ConfigList.Init();
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["RandomBtn"]!.SetButtonOnClick(() =>
        {
            face.Random();
            ShowFace();
            ShowRows();
        });
        Container["ConfirmBtn"]!.SetButtonOnClick(OnConfirm);
    }

    /// <summary>The face, the age of whom it belongs to, and who wants to know.</summary>
    protected override void Show(object?[] args)
    {
        (face, age, done) = ((CharacterImageSet)args[0]!, (int)args[1]!, (Action<CharacterImageSet>)args[2]!);
        ShowFace();
        ShowRows();
    }

    public override void OnConfirm()
    {
        done(face);
        Close();
    }

    void ShowFace()
    {
        Preview.ChangeTo(CharacterImageItem.GetPicture(face, null, age, forceShow: true));
        var (least, most) = CharacterModel.GetAppearanceRangeFromImageSet(face);
        Charm.Text = LocalizationManager.Instance.FormatTextID("Face.Charm", least, most);
    }

    void ShowRows()
    {
        var parts = CharacterImageManager.Instance.StandardConfig.PartConfigDict
            .Where(part => !part.Value.Unselectable && face.PartDict.ContainsKey(part.Key) && CharacterImageManager.Instance.GetNames(part.Key, face.Gender).Count > 0)
            .OrderBy(part => part.Value.SortIdx).ToArray();
        for (int i = 0; i < parts.Length; i++)
            ShowRow(TransformContainer.Of(ConfigList.GetItemInList(i) ?? ConfigList.InstantiateItem()), parts[i].Key, parts[i].Value);
        ConfigList.TrimItem(parts.Length);
    }

    void ShowRow(TransformContainer row, CharacterImagePartType part, CharacterImagePartConfig config)
    {
        row["PartNameText"]!.Text!.Text = LocalizationManager.Instance.GetText($"Face.{part}");
        row["PreBtn"]!.SetButtonOnClick(() => Step(row, part, config, -1));
        row["NextBtn"]!.SetButtonOnClick(() => Step(row, part, config, 1));
        Step(row, part, config, 0);
        var sliders = row["Sliders"]!.ItemList!;
        sliders.Init();
        sliders.Clear();
        var own = face.PartDict[part];
        AddSlider(sliders, "Face.X", config.PosRatioXMin, config.PosRatioXMax, own.PosOffset.X, value => Change(part, p => p with { PosOffset = p.PosOffset with { X = value } }));
        AddSlider(sliders, "Face.Y", config.PosRatioYMin, config.PosRatioYMax, own.PosOffset.Y, value => Change(part, p => p with { PosOffset = p.PosOffset with { Y = value } }));
        AddSlider(sliders, "Face.Size", config.SizeRatioMin, config.SizeRatioMax, own.SizeRatio, value => Change(part, p => p with { SizeRatio = value }));
    }

    /// <summary>To the next picture of the part, in a ring. Where the part may be missing, that is the first place.</summary>
    void Step(TransformContainer row, CharacterImagePartType part, CharacterImagePartConfig config, int step)
    {
        var names = CharacterImageManager.Instance.GetNames(part, face.Gender);
        int none = config.Nullable ? 1 : 0, count = names.Count + none;
        int at = (names.IndexOf(face.GetSP(part) ?? "") + none + step + count) % count;
        if (step != 0)
        {
            Change(part, p => p with { SPName = at < none ? null : names[at - none] });
            if (part == CharacterImagePartType.ForeHair)
                face.RandomHair();
            face.MatchPairs();
            ShowFace();
        }
        row["SpNameText"]!.Text!.Text = $"{at + 1}/{count}";
    }

    void Change(CharacterImagePartType part, Func<CharacterImagePart, CharacterImagePart> change)
    {
        face.PartDict[part] = change(face.PartDict[part]);
        ShowFace();
    }

    static void AddSlider(ItemList sliders, string name, float min, float max, float value, Action<float> changed)
    {
        if (max - min < .001f)
            return;
        var cell = TransformContainer.Of(sliders.InstantiateItem());
        cell["AdjustNameText"]!.Text!.Text = LocalizationManager.Instance.GetText(name);
        var slider = cell["AdjustSlider"]!.Slider!;
        (slider.Min, slider.Max) = (min, max);
        slider.SetQuietly(value);
        slider.ValueChanged.Set(changed);
    }
}
