using System.Text.Json;

namespace Songfeng.Game.Martial;

/// <summary>How far somebody has come with a skill or a knowledge. Saved as [id, experience, level].</summary>
public abstract class SkillProgress(string id)
{
    public string ID { get; } = id;

    /// <summary>Gathered toward the next level.</summary>
    public int Exp { get; set; }

    public abstract int Lvl { get; set; }

    /// <summary>What the next level costs.</summary>
    public abstract int GetRequireExp();

    /// <summary>How near that is, 0 to 1.</summary>
    public float PartOfLevel => (float)Exp / GetRequireExp();

    public void Export(Utf8JsonWriter writer)
    {
        writer.WriteStartArray();
        writer.WriteStringValue(ID);
        writer.WriteNumberValue(Exp);
        writer.WriteNumberValue(Lvl);
        writer.WriteEndArray();
    }

    /// <summary>The reader stands on the bracket, and on the closing one afterwards.</summary>
    public static T Convert<T>(ref Utf8JsonReader reader, Func<string, T> make) where T : SkillProgress
    {
        reader.Read();
        var progress = make(string.Intern(reader.GetString() ?? ""));
        reader.Read();
        progress.Exp = reader.GetInt32();
        reader.Read();
        progress.Lvl = reader.GetInt32();
        reader.Read();
        return progress;
    }

    /// <summary>Takes levels as long as the experience lasts, at most so many, and as long as there is a next one to reach.</summary>
    protected (int Gained, bool RanShort) Rise(Character who, int amount, int maxIncreaseLvl, Func<Character, string, bool> canGoOn)
    {
        Exp += amount;
        int gained = 0;
        for (int need = GetRequireExp(); Exp >= need; need = GetRequireExp())
        {
            if (gained > 0 && (gained == maxIncreaseLvl || !canGoOn(who, ID)))
                return (gained, false);
            Lvl++;
            Exp -= need;
            gained++;
        }
        return (gained, gained == 0 || gained != maxIncreaseLvl && canGoOn(who, ID));
    }
}
