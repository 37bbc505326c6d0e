namespace Songfeng.Panels;

/// <summary>The player's settings. Each acts at once; all are kept when the panel closes.</summary>
public sealed class PanelSetting : PanelBase
{
    Slider SoundSlider = null!, MusicSlider = null!;
    Label SoundText = null!, MusicText = null!;
    Group AutoSaveCanvasGroup = null!;

    static GlobalUserSetting Setting => GlobalUserSettingManager.Setting;

    protected override void Init() => Container["CloseBtn"].SetButtonOnClick(OnCancel);

    protected override void Show()
    {
        Bind(SoundSlider, SoundText, Setting.SoundVolume, static volume => Setting.SoundVolume = volume);
        Bind(MusicSlider, MusicText, Setting.MusicVolume, static volume => Setting.MusicVolume = volume);
        Bind(Container["AutoSaveToggle"], Setting.AutoSave, on =>
        {
            Setting.AutoSave = on;
            ShowInterval();
        });
        var interval = Container["SavaIntervalSlider"].Slider;
        interval.SetQuietly(Setting.SaveInterval);
        interval.ValueChanged.Set(value =>
        {
            Setting.SaveInterval = (int)MathF.Round(value);
            ShowInterval();
        });
        ShowInterval();
        Bind(Container["CharacterImageToggle"], Setting.HideCharacterImage, static on =>
        {
            Setting.HideCharacterImage = on;
            EventDispatcher.Broadcast(Events.Character.UpdatePlayerChrList);
        });
        Bind(Container["EscortAgencyToggle"], Setting.ShowEscortAgencyPrompt, static on => Setting.ShowEscortAgencyPrompt = on);
        Bind(Container["InventoryToggle"], Setting.AutoPutInStorage, static on => Setting.AutoPutInStorage = on);
        Bind(Container["HintToggle"], Setting.ShowHints, static on => Setting.ShowHints = on);
        Bind(Container["AutoCancelPromptToggle"], Setting.AutoCancelPrompt, static on => Setting.AutoCancelPrompt = on);
    }

    protected override void Hide() => GlobalUserSettingManager.Save();

    static void Bind(Part part, bool value, Action<bool> set)
    {
        part.Toggle.SetQuietly(value);
        part.SetToggleOnValueChanged(set);
    }

    static void Bind(Slider slider, Label label, float volume, Action<float> set)
    {
        slider.ValueChanged.Set(value =>
        {
            set(value / 100);
            label.Write($"{(int)value}");
            Sounds.LoadAudioSetting();
        });
        slider.SetQuietly(volume * 100);
        slider.ValueChanged.Raise(slider.Value);
    }

    void ShowInterval()
    {
        AutoSaveCanvasGroup.Alpha = Setting.AutoSave ? 1 : 0;
        AutoSaveCanvasGroup.BlocksPointer = Setting.AutoSave;
        Container["IntervalLabel"].Text = Texts.FormatTextID("Minutes", Setting.SaveInterval);
    }
}
