/*
 * Registers the script commands that move entities, change their condition and decide on whose
 * side they stand. Each looks up its entity when it is called and does nothing, or passes on a
 * null id, if there is none. Many go through Stranger, which gives only persons outside the
 * school, so they leave members alone; those that use Entity directly also reach members. The work
 * itself is done by the entity or by Map, Entities, Ties, Alliances and OwnSchool, and two
 * commands broadcast an event after their change.
 */
namespace Songfeng.Game.World;

/// <summary>Where scripts lead whoever stands on the land, how he is there, and on whose side.</summary>
static class EntityStateFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.MapEntity);
        AddPlaces(table);
        AddStates(table);
        AddSides(table);
    }

    static void AddPlaces(FunctionTable table)
    {
        table.Action("Null MoveEntity(MapEntityData who, MapRegion region)", "Somebody or something is in the region at once.", static (in c) =>
        {
            // The key goes through RegionKey.Begin before it is split, which the next two commands
            // don't do. A key that can't be split is passed over without a warning. Members of the
            // school and things can be moved, too.
            if (c.Entity(0) is { } entity && RegionKey.Split(RegionKey.Begin(c.Text(1))) is var (map, region))
                Map.MoveEntity(map, region, entity);
        });
        table.Action("Null SetOriginLocation(MapEntityData who, MapRegion region)", "Makes the region the place to which somebody returns.", static (in c) =>
        {
            if (c.Entity(0) is { } entity && RegionKey.Split(c.Text(1)) is var (map, region))
                entity.SetOriginLocation(map, region);
        });
        table.Action("Null EntityNavigation(CharacterEntity who, MapRegion region)", "Somebody goes one region further toward this one.", static (in c) =>
        {
            // One call is one step, so a script has to call it again until he arrives.
            if (Stranger(c, 0) is { } who && RegionKey.Split(c.Text(1)) is var (map, region))
                who.Navigation(map, region);
        });
        // Here the truth value comes first and the entity second, the reverse of
        // SetEntityComatose; the positions in the lambda must follow the signature.
        table.Action("Null ForceShowEntity(BoolValue show, MapEntityData who)", "Shows somebody, or with false, hides him, whatever the hour.",
            static (in c) => c.Entity(1)?.ForceShow(c.Bool(0)));
        table.Action("Null ForceShowEntityCancel(MapEntityData who)", "Somebody is seen at his usual hours again.",
            static (in c) => c.Entity(0)?.CancelForceShow());
    }

    static void AddStates(FunctionTable table)
    {
        table.Action("Null SetEntityComatose(CharacterEntity who, BoolValue isSo)", "Somebody faints, or with false, comes to.", static (in c) =>
        {
            if (Stranger(c, 0) is not { } who)
                return;
            bool falls = c.Bool(1);
            // He faints only from Normal and wakes only from Comatose. A repeated call therefore
            // changes nothing, and somebody dead is neither felled nor woken.
            if (falls && who.State == EntityState.Normal)
                who.Faint(byTrigger: true);
            else if (!falls && who.State == EntityState.Comatose)
                who.Awake(byTrigger: true);
        });
        table.Action("Null SetEntityComatoseWithTime(CharacterEntity who, TimeQuarter quarters)",
            "Somebody faints and comes to after so many quarters of an hour.",
            static (in c) =>
            {
                // Who isn't in the Normal state is left out entirely, so somebody who already lies
                // unconscious keeps the time at which he was to wake.
                if (Stranger(c, 0) is not { State: EntityState.Normal } who)
                    return;
                who.Faint(byTrigger: true);
                // Stores the quarter at which he wakes: at quarter 200, 4 quarters give 204. With
                // 0 or less he faints all the same, but no time is set here.
                if (c.Int(1) is > 0 and var later)
                    who.SetTemporaryValue(EntityTempValue.WakeUpTime, Time.TotalQuarters + later);
            });
        table.Action("Null RecoverEntity(CharacterEntity who)", "Somebody is as well as ever, unless he is fighting.", static (in c) =>
        {
            // Fights are looked up by the number of the person and not by the id of the entity; he
            // is restored only if no fighter is found under it. Members of the school can recover
            // as well.
            if (c.Entity(0) is CharacterEntity who && Fight.GetEntityByChrID(who.TargetID) is null)
                who.Recover();
        });
        table.Action("Null PauseCharacterEntityAI(BoolValue goesOn, CharacterEntity who)", "Somebody stops living his own life, or with true, goes on.",
            static (in c) =>
            {
                // Only kinds with the HaveAI property can be paused, so nobody else gets a PauseAI
                // value that means nothing for him.
                if (c.Entity(1) is not CharacterEntity { Info: { } info } who || !info.HaveProperty(EntityProperty.HaveAI))
                    return;
                // True means that he goes on. The pause is marked by the value being there, so
                // going on removes it and doesn't set it to 0.
                if (c.Bool(0))
                    who.RemoveTemporaryValue(EntityTempValue.PauseAI);
                else
                    who.SetTemporaryValue(EntityTempValue.PauseAI, 1);
            });
        table.Action("Null SetEntityDesc(MapEntityData what, StringValue text)", "Changes what is told of it or of somebody.", static (in c) =>
        {
            if (c.Entity(0) is not { } entity)
                return;
            entity.CustomDesc = c.Text(1);
            // Sent after the text has changed, with the id, so that whoever shows this entity
            // reads the new one.
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, entity.ID);
        });
    }

    static void AddSides(FunctionTable table)
    {
        // For a member or a thing Stranger gives null, and Entities gets a null id in place of the
        // real one; the next command works alike.
        table.Action("Null SetEntityFollowPlayer(MapEntityData who, BoolValue follows)", "Somebody follows the party from now on, or with false, no longer.",
            static (in c) => Entities.SetFollower(Stranger(c, 0)?.ID, c.Bool(1)));
        table.Action("Null SetAssistantEntity(BoolValue helps, MapEntityData who)", "Somebody helps the party in fights from now on, or with false, no longer.",
            static (in c) => Entities.SetAssistant(Stranger(c, 1)?.ID, c.Bool(0)));
        table.Action("Null SetCharacterEntityActiveAttack(BoolValue attacks, CharacterEntity who)",
            "Somebody attacks the party when he sees it, or with false, leaves it in peace.",
            static (in c) =>
            {
                if (Stranger(c, 1) is { } who)
                    who.ActiveAttack = c.Bool(0);
            });
        table.Action("Null SetHatred(Character who, Character other, ValueAlterMode how, Value amount)", "One person hates the other more, less, or so much.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who || c.Person(1) is not { } other)
                    return;
                // ChangeHatred takes a difference, but the mode yields a new total, so the old
                // value is read first and subtracted again. If hatred is 30 and Apply gives 50,
                // the change is +20; if it gives 20, it is -10.
                int before = Ties.GetSocialData(who.ID).GetHatred(other.ID);
                Ties.ChangeHatred(who.ID, other.ID, ((ValueAlterMode)c.Int(2)).Apply(before, c.Int(3)) - before);
                // Carries no id, so listeners only learn that some hatred has changed, not whose.
                EventDispatcher.Broadcast(Events.EntityDetail.UpdateHatred);
            });
        table.Action("Null CharacterEntityBetrayAlliance(CharacterEntity who)", "Somebody breaks with his faction.", static (in c) =>
        {
            if (Stranger(c, 0) is { } who)
                Alliances.EntityBetray(who);
        });
        // Passes the id on without Stranger, and "" if there is none. The price is given by a
        // lambda of its own, which adds a bed, apart from the one that enrolls.
        table.Action("Null EnrollEntity(MapEntityData who, Value unused)", "Somebody joins the school. The number means nothing.",
            static (in c) => OwnSchool.EnrollChr(c.Text(0) ?? "", byTrigger: true),
            costs: static (price, in _) => price.AddBed());
    }

    /// <summary>Stories don't touch the members of the school.</summary>
    static CharacterEntity? Stranger(in Call call, int argument) =>
        call.Entity(argument) is CharacterEntity { Character.IsJoinedSchool: false } who ? who : null;
}
