namespace Songfeng.Panels;

/// <summary>A finished weapon on its scroll: the player gives it a name, which is cut into it as he writes.</summary>
public sealed class ForgeScroll : Component, IPanelPart
{
    ItemList Worth = null!;
    InputField WeaponName = null!, WeaponDesc = null!;
    Part parts = null!;
    SmithyData smithy = null!;

    public void Init()
    {
        parts = Part.Of(Node);
        Worth.Init();
        WeaponName.ValueChanged.Add(Write);
        WeaponName.EndEdit.Add(_ => Keep(WeaponName, smithy.Product!.GetColorlessName()));
        WeaponDesc.EndEdit.Add(_ => Keep(WeaponDesc, smithy.Product!.GetDesc()));
        parts["FinishEditBtn"].SetButtonOnClick(Finish);
    }

    public void Show(SmithyData smithy)
    {
        this.smithy = smithy;
        var weapon = smithy.Weapon!;
        parts["Quality"].Text = Texts.GetText(Items.GetQualityInfo(weapon.GetBaseProperty(ItemProperty.Quality)).NameID);
        parts["Maker"].Text = smithy.Smith!.Name;
        parts["EditWeaponText"].Text = weapon.Info!.GetColorlessName();
        parts["Where"].Text = Texts.FormatTextID("Forge.Made", Time.GetShortChineseDate(), smithy.Smith.Name, OwnSchool.UserData.SchoolName);
        parts["WeaponDetailBtn"].ToolTip.Init(Panel.ItemTooltip, new(weapon));
        Worth.Show(weapon.GetExtraDetail(out _).Split('\n').Where(static line => line.Length > 0), static (chip, line) => chip["Text"].Text = line);
        WeaponName.Text = weapon.Info.GetColorlessName();
        WeaponDesc.Text = weapon.Info.GetDesc();
        Node.Active = true;
        Sounds.PlayAudio("blade_draw.ogg");
    }

    public void Finish()
    {
        if (!Keep(WeaponName, smithy.Product!.GetColorlessName()) | !Keep(WeaponDesc, smithy.Product!.GetDesc()))
            return;
        Node.Active = false;
        Sounds.PlayAudio("seal.ogg");
        Smithies.OverSmithing(smithy, WeaponName.Text, WeaponDesc.Text);
    }

    void Write(string name)
    {
        if (smithy?.Weapon?.Info is not { } kind)
            return;
        parts["Written"].Image.ChangeTo("written_" + name);
        // Names are cut into swords; of other weapons there is only the small picture, painted large.
        string icon = Path.GetFileNameWithoutExtension(kind.Icon ?? "").Replace("icon_", "");
        bool isSword = icon.StartsWith("sword_", StringComparison.Ordinal);
        parts["Weapon"].Image.ChangeTo(isSword ? $"{icon}_{name}" : "");
        parts["Thing"].Sprite = isSword ? "" : kind.Icon;
    }

    /// <summary>Without a name it has the one of its kind. False if it can't be called so: then the player can mend what he has written.</summary>
    static bool Keep(InputField field, string usual)
    {
        bool isBanned = TextFilterManager.ApplyFilter(field.Text, out string clean);
        if (isBanned)
            UI.ShowFloating(Texts.GetText("BannedWord"));
        else
            field.Text = string.IsNullOrWhiteSpace(clean) ? usual : clean;
        return !isBanned;
    }
}
