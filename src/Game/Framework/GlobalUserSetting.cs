using System.Text.Json.Serialization;
using System.Buffers;

namespace Songfeng.Game.Framework;

/// <summary>What the player has set. A member that the file leaves out keeps the value it has here.</summary>
public sealed class GlobalUserSetting
{
    public float SoundVolume = 1;
    public float MusicVolume = 1;
    public bool AutoSave = true;

    /// <summary>Minutes between automatic saves, 10 to 60.</summary>
    public int SaveInterval = 10;

    /// <summary>People are listed by their group where they have one, in place of the name.</summary>
    public bool ShowCharacterGroup = true;

    /// <summary>Shadows in place of portraits.</summary>
    public bool HideCharacterImage;

    /// <summary>The backpack empties into the storehouse when the party comes home.</summary>
    public bool AutoPutInStorage = true;

    [JsonPropertyName("ShowEscortAgencyPropmt")]
    public bool ShowEscortAgencyPrompt = true;

    /// <summary>The guide speaks up when something is new, or when the player is stuck.</summary>
    public bool ShowHints = true;

    /// <summary>Prompts answer themselves after 15 seconds.</summary>
    public bool AutoCancelPrompt;

    /// <summary>What is chosen in windows, such as the order of a list, by its name.</summary>
    public Dictionary<string, int> Choices = [];

    /// <summary>
    /// Who gets the error reports, and by which server: "mail.example.org", or "mail.example.org:587". Without all of these
    /// none is sent. With a password the way to the server is enciphered.
    /// </summary>
    public string? MailServer, MailAccount, MailPassword;
    public List<string>? MailReceivers;
}

/// <summary>The player's settings and their file.</summary>
public static class GlobalUserSettingManager
{
    const int MostBytes = 1 << 20;

    static GlobalUserSetting? setting;

    static string File => UserFolder.At("GUS");

    public static GlobalUserSetting Setting => setting ??= Load();

    public static void Save() => FileFailure.Try("Failed.Setting", static () =>
    {
        var text = new ArrayBufferWriter<byte>();
        Json.Write(text, Setting);
        Directory.CreateDirectory(UserFolder.Path);
        UserFolder.Replace(File, text.WrittenSpan);
    });

    /// <summary>The next use reads the file again.</summary>
    public static void Forget() => setting = null;

    static GlobalUserSetting Load()
    {
        GlobalUserSetting read = new();
        try
        {
            if (System.IO.File.Exists(File))
                read = Json.Read<GlobalUserSetting>(PlainFile.Read(new(File), MostBytes));
        }
        catch (Exception e)
        {
            Log.Warning($"The settings cannot be read; the usual ones are taken: {e.Message}");
        }
        read.SaveInterval = Math.Clamp(read.SaveInterval, 10, 60);
        return read;
    }
}
