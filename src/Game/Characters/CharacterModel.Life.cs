namespace Songfeng.Game.Characters;

/// <summary>Time passes for everybody. The world is gone through in five parts, one after the other.</summary>
public sealed partial class CharacterModel
{
    const int Buckets = 5, Regeneration = 1000;

    readonly List<Character>[] buckets = [[], [], [], [], []];
    int next;

    /// <summary>The members live through each minute, everybody else through five at once.</summary>
    void GameUpdate()
    {
        var part = buckets[Time.TotalMinutes % Buckets];
        for (int i = part.Count - 1; i >= 0; i--)
            if (!part[i].IsSteady)
                Guard.Call(Live, part[i]);
        UpdateMembers();
    }

    static void Live(Character character)
    {
        const int minutes = Buckets;
        bool isPassing = character.UpdateModifierTime();
        for (int i = character.InjuryMap.Count - 1; i >= 0; i--)
        {
            var injury = character.InjuryMap.GetAt(i).Value;
            if (injury.Progress < 1)
                Heal(character, injury);
            else
                character.RecoverInjury(injury.ID, minutes * character.GetInjuryRecoverSpeed(injury));
        }
        for (int i = character.PoisonList.Count - 1; i >= 0; i--)
            if (Poisons.GetPoison(character.PoisonList[i]) is not { } poison)
                character.PoisonList.RemoveAt(i);
            else if (poison.Status == InjuryStatus.Treated && character.RecoverPoison(poison, (int)(minutes * character.GetPoisonRecoverSpeed(poison))))
                character.RemovePoisonByIndex(i);
        bool isWhole = Fill(CharacterPropertyType.HP) & Fill(CharacterPropertyType.MP);
        character.IsSteady = isWhole && !isPassing && character is { InjuryMap.Count: 0, PoisonList.Count: 0 };

        bool Fill(CharacterPropertyType pool)
        {
            if (character.GetStat(pool) is not { } stat)
                return true;
            stat.ChangeCurrentRawValue(Regeneration);
            return stat.CurrentValue >= stat.EffectiveMaxValue;
        }
    }

    /// <summary>On a journey nobody looks for a doctor in vain: when the last wound has closed, the player hears of it.</summary>
    static void Heal(Character character, InjuryData injury)
    {
        character.RemoveInjury(injury.ID);
        if (character.IsTraveling && injury.Info?.Type == InjuryType.Injury && !Map.Party.Any(static member => member.HasInjury(InjuryType.Injury)))
            RecordModel.Say(RecordType.Travel, "Travel.Healed");
    }

    public void GrowOlder(Character character)
    {
        character.Age++;
        // The player has chosen his leader's face.
        if (!character.IsLeader && GetOwnImage(character.ID) is { } face)
            GrowBeard(character, face);
        TellRoundYears(character);
        CharacterStatUtility.UpdateStat(CharacterPropertyType.HP, character);
    }

    /// <summary>Of all at home who are thirty or forty this spring one is spoken of.</summary>
    static void TellRoundYears(Character character)
    {
        if (character is { IsInSchool: true, IsLeader: false } && character.Age % 10 == 0 && Records.Wear("Growth.Round", days: 1))
            Records.AddRecordAfterwards(RecordType.School, Texts.FormatNextLine("Growth.Round", character.Name, Texts.GetChineseNumber(character.Age)));
    }

    /// <summary>Everybody gets a place in the rota once.</summary>
    internal void GiveBucket(Character character)
    {
        character.UpdateID = next;
        buckets[next].Add(character);
        next = (next + 1) % Buckets;
    }

    void ClearBuckets()
    {
        foreach (var bucket in buckets)
            bucket.Clear();
        next = 0;
    }
}
