/*
 * Builds a row of choices and sliders for each part of a face and writes each change straight into
 * the set given to Show. Init has to come before Show, which keeps the set and the age for the
 * callbacks. Every change ends in ShowFace, which renews the picture and the range of charm.
 */
namespace Songfeng.Panels;

/// <summary>A face and a row for everything that can be changed in it. It changes the face that it is shown.</summary>
public sealed class CharacterImageConfigUI : Component, IPanelPart
{
    // Each place of a slider is a picture to be painted.
    const int SliderSteps = 20;

    ItemList ConfigList = null!;
    Image Preview = null!;
    Label Charm = null!;

    CharacterImageSet face = null!;
    int age;

    public void Init()
    {
        ConfigList.Init();
        Part.Of(Node)["RandomBtn"].SetButtonOnClick(() =>
        {
            // The rows keep their own place in the list and their sliders, so after a random
            // change they have to be built again.
            face.Random(age);
            Show(face, age);
        });
    }

    public void Show(CharacterImageSet set, int ageOfFace)
    {
        face = set;
        age = ageOfFace;
        // Left out are parts that can't be selected, that this face lacks or that have no names.
        // ShowRow relies on the last when it takes the first name.
        var parts = CharacterImages.StandardConfig.PartConfigDict
            .Where(part => !part.Value.Unselectable && face.PartDict.ContainsKey(part.Key) && CharacterImages.GetNames(part.Key, face.Gender).Count > 0)
            .OrderBy(part => part.Value.SortIdx).ToArray();
        ConfigList.Show(parts, (row, part) => ShowRow(row, part.Key, part.Value));
        ShowFace();
    }

    void ShowFace()
    {
        Preview.ChangeTo(PersonPictures.GetPicture(face, null, age, forceShow: true));
        var (least, most) = CharacterModel.GetAppearanceRangeFromImageSet(face);
        // The word is that for the middle of the range: between 40 and 60 it is the one for 50.
        Charm.Text = Texts.FormatTextID("Face.Charm", least, most, Texts.GetAppearanceDesc(face.Gender, (least + most) / 2));
    }

    void ShowRow(Part row, CharacterImagePartType part, CharacterImagePartConfig config)
    {
        var names = CharacterImages.GetNames(part, face.Gender);
        // What the list no longer has becomes the first that it has.
        if (face.GetSP(part) is { } worn && !names.Contains(worn))
            face.PartDict[part] = face.PartDict[part] with { SPName = names[0] };
        // Where a part may be missing, that is the first place.
        int none = config.Nullable ? 1 : 0, count = names.Count + none, at = names.IndexOf(face.GetSP(part) ?? "") + none;
        row["PartNameText"].Text = Texts.GetText($"Face.{part}");
        // With five names and a part that may be missing, count is 6: missing reads 1/6, the third
        // name 4/6.
        row["SpNameText"].Text = $"{at + 1}/{count}";
        row["PreBtn"].SetButtonOnClick(() => Step(-1));
        row["NextBtn"].SetButtonOnClick(() => Step(1));
        var sliders = row["Sliders"].ItemList;
        sliders.Init();
        var own = face.PartDict[part];
        AddSlider("Face.X", config.PosRatioXMin, config.PosRatioXMax, own.PosOffset.X, (p, value) => p with { PosOffset = p.PosOffset with { X = value } });
        AddSlider("Face.Y", config.PosRatioYMin, config.PosRatioYMax, own.PosOffset.Y, (p, value) => p with { PosOffset = p.PosOffset with { Y = value } });
        AddSlider("Face.Size", config.SizeRatioMin, config.SizeRatioMax, own.SizeRatio, (p, value) => p with { SizeRatio = value });

        void Step(int step)
        {
            // Adding count keeps the remainder from going negative: from place 0 of 6 a step back
            // leads to 5.
            at = (at + step + count) % count;
            face.PartDict[part] = face.PartDict[part] with { SPName = at < none ? null : names[at - none] };
            if (part == CharacterImagePartType.ForeHair)
                face.MatchHair();
            face.MatchPairs();
            row["SpNameText"].Text = $"{at + 1}/{count}";
            ShowFace();
        }

        void AddSlider(string name, float min, float max, float value, Func<CharacterImagePart, float, CharacterImagePart> change)
        {
            // A range this narrow leaves nothing to adjust, and the division below would fail on a
            // width of 0.
            if (max - min < .001f)
                return;
            var cell = sliders.AddRow();
            cell["AdjustNameText"].Text = Texts.GetText(name);
            var slider = cell["AdjustSlider"].Slider;
            // The cell may have served another part.
            slider.ValueChanged.Clear();
            slider.Min = 0;
            slider.Max = SliderSteps;
            slider.WholeNumbers = true;
            // Between .8 and 1.2 a value of 1 stands at step 10 of 20, and the handler turns step
            // 10 back into 1.
            slider.SetQuietly((value - min) / (max - min) * SliderSteps);
            slider.ValueChanged.Set(step =>
            {
                // The part is read afresh here, not from own, so that moving one slider keeps what
                // the others and the name buttons have changed.
                face.PartDict[part] = change(face.PartDict[part], min + (max - min) * step / SliderSteps);
                face.MirrorPair(part);
                ShowFace();
            });
        }
    }
}
