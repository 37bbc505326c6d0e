namespace Songfeng.Game.World;

/// <summary>What speaks against a deed before anybody tries it. What people answer is theirs to say.</summary>
partial class MapInteractionModel
{
    /// <summary>For these nobody has time who waits for his bout. Members go home with the leader.</summary>
    static readonly GeneralInteractionType[] leadsAway = [GeneralInteractionType.Invite, GeneralInteractionType.InviteMate,
        GeneralInteractionType.SpendNight, GeneralInteractionType.DissolveHatred];

    /// <summary>No stranger gets up for these.</summary>
    static readonly GeneralInteractionType[] takesTwo = [GeneralInteractionType.Compete, GeneralInteractionType.Consult, GeneralInteractionType.Invite,
        GeneralInteractionType.InviteMate];

    /// <summary>By the deed the key of a text, which may name whom or what it is about.</summary>
    static readonly Dictionary<GeneralInteractionType, Func<MapEntityData, string?>> refusals = new()
    {
        [GeneralInteractionType.Compete] = static _ => Forbidden(RegionAttributes.ForbidCompete, "Spar.Forbidden"),
        [GeneralInteractionType.Hit] = static _ => Forbidden(RegionAttributes.ForbidFight, "Hit.Forbidden"),
        [GeneralInteractionType.Poison] = static _ => Forbidden(RegionAttributes.ForbidFight, "Steal.Forbidden"),
        [GeneralInteractionType.Steal] = static who => Forbidden(RegionAttributes.ForbidFight, "Steal.Forbidden")
            ?? (who.GetTarget<Character>()?.IsHuman != true ? "Steal.Animal" : Entities.IsFollower(who.ID) ? "Steal.FromOwn" : null),
        [GeneralInteractionType.Bet] = static who => Gambles.GetRefusal(who.ID),
        [GeneralInteractionType.Treat] = static _ => GetPatients().Any() ? null
            : FindPresent().Any(static one => one.InjuryMap.Count + one.PoisonList.Count > 0) ? "Doctor.AllTreated" : "Doctor.NobodyIll",
        [GeneralInteractionType.Lodging] = static _ => Map.StateHere switch
        {
            PlaceState.Ablaze => "Inn.Ablaze",
            PlaceState.BurntDown or PlaceState.Rebuilding => "Inn.BurntDown",
            _ => IsTooDear(GeneralInteractionType.Lodging) ? "Inn.NoCredit" : null,
        },
        [GeneralInteractionType.SpendNight] = WhyNotTonight,
        [GeneralInteractionType.Marry] = static who => Ties.CanMarry(who.GetTarget<Character>()!, People.GetLeader()!) ? null
            : Ties.GetSocialData(who.TargetID).DeclinedSet.Contains(People.LeaderChrID) ? "Love.SaidNo"
            : "Love.NotSure",
        [GeneralInteractionType.PlayChess] = static _ => IsDay ? "Night.StillDay" : null,
        [GeneralInteractionType.Invite] = static who => Quests.IsNeeded(who.ID) ? "Enroll.HasBusiness" : null,
        [GeneralInteractionType.InviteMate] = static who =>
            Entities.HasMate ? "Companion.HasOne" : Errands.IsEntityMoveable(who.ID) ? null : "Enroll.HasBusiness",
        [GeneralInteractionType.Pick] = static thing => (thing as ItemEntity)?.WhyNotTaken,
        [GeneralInteractionType.Decapitate] = static dead => (dead as CorpseEntity)?.Corpse is { } corpse ? CorpseModel.WhyNotBehead(corpse) : null,
        [GeneralInteractionType.TakeOut] = static chest =>
            chest.GetBackpackList() is { Count: > 0 } || chest.IsAwaited(EntityEvent.TakeOut) ? null : "Chest.Empty",
    };

    /// <summary>In words, with the price that is too high; null if it can be tried.</summary>
    public static string? WhyNot(GeneralInteractionType type, MapEntityData entity)
    {
        string? key = WhyNotNow()
            // Those who belong together may knock.
            ?? (type != GeneralInteractionType.SpendNight && entity is CharacterEntity { Character.IsSleeping: true } ? "Deed.SleepsTight" : null)
            ?? (takesTwo.Contains(type) && entity is CharacterEntity { IsAsleep: true } ? "Deed.SleepsTight" : null)
            ?? (leadsAway.Contains(type) && entity is CharacterEntity { Character.IsJoinedSchool: false } && Tournament.IsCompetitor(entity.TargetID)
                ? "Tournament.Busy" : null)
            ?? refusals.GetValueOrDefault(type)?.Invoke(entity);
        int cost = Instance.GetGeneralInteraction(type)?.Cost ?? 0;
        // Of several ways to say it one stays, for it is asked for again and again.
        if (key is not null)
            return Texts.FormatLine(key, 0, entity.GetName(), cost);
        if (IsTooDear(type))
            return Texts.FormatTextID("Money.Needed", cost);
        // With a bowl somebody else can go.
        if (type != GeneralInteractionType.Poison && People.GetLeader() is { } leader
            && leader.GetCurrentValue(CharacterPropertyType.Stamina) < Instance.GetGeneralInteraction(type)?.StaminaCost)
            return Texts.FormatTextID("Deed.NoStamina", leader.Name);
        return type == GeneralInteractionType.Gather && entity is EnvironmentEntity plant && FindMissingTool(plant) is { } tool
            ? Texts.FormatTextID("Gather.NeedsTool", tool)
            : null;
    }

    /// <summary>The leader has no hand free for anything.</summary>
    public static string? WhyNotNow() => Map.Battle is not null ? "Deed.NotNow" : People.GetLeader()?.IsSleeping == true ? "Deed.Asleep" : null;

    static bool IsTooDear(GeneralInteractionType service) => Items.Money < Instance.GetGeneralInteraction(service)?.Cost;

    static string? Forbidden(RegionAttributes what, string key) => Map.GetCurRegionInfo()?.CheckAttributes(what) == true ? key : null;
}
