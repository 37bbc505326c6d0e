/*
 * Keeps a dead body on the map: TargetID leads to its corpse data, while the ids of the things on
 * it are held here. Init moves what the dead wore into that list once, and Scan then lets the body
 * decay step by step until it is put up for destruction. Release removes both the contents and the
 * corpse data; of these two only the list is saved here.
 */
using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>What remains of somebody, with what he wore and carried.</summary>
public sealed class CorpseEntity : MapEntityData
{
    public readonly List<int> BackPackList = [];

    public override MapEntityType Type => MapEntityType.Corpse;

    public CorpseData? Corpse => Corpses.GetCorpseData(TargetID);

    public override string GetName() => Corpse is { } corpse ? Corpses.GetName(corpse) : "";

    protected override string Describe() => Corpse is { } corpse ? Corpses.GetDesc(corpse) : "";

    public override T? GetTarget<T>() where T : class => Corpse as T;

    public override List<int> GetBackpackList() => BackPackList;

    public override void Init(bool firstTime)
    {
        if (Corpse is not { } corpse)
            return;
        base.Init(firstTime);
        if (!firstTime)
            return;
        // Only the first time, since later the list comes from the saved game. The ids are copied
        // so that taking things off can't disturb the loop.
        if (People.GetChrByID(corpse.ChrID) is { } dead)
            foreach (int id in dead.EquipMap.ToArray())
                if (Items.GetItemDataByID(id) is { } worn)
                {
                    dead.UnEquipItem(worn);
                    BackPackList.Add(id);
                }
        // Lightest first: weights 5, 0, 2 become 0, 2, 5. An id without item data weighs 0.
        BackPackList.Sort(static (a, b) => Weight(a).CompareTo(Weight(b)));

        static int Weight(int id) => Items.GetItemDataByID(id)?.GetFinalProperty(ItemProperty.Weight) ?? 0;
    }

    /// <summary>It decays and is gone in the end.</summary>
    public override void Scan()
    {
        if (Corpse is not { } corpse)
        {
            Entities.AddToDestructionList(ID, isDead: false);
            return;
        }
        // With NextDecayTime 40 nothing happens at 39, and at 40 it decays.
        if (Time.TotalQuarters < corpse.NextDecayTime)
            return;
        string line = Corpses.Decay(corpse, out bool remains);
        if (!remains)
            Entities.AddToDestructionList(ID, isDead: false);
        // Decay and destruction come before this, so a body also vanishes where the party can't
        // see it.
        if (!IsBesideParty)
            return;
        if (remains)
            EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
        Records.AddRecord(CustomColor.Normal, line);
    }

    public override void Release(bool isDead)
    {
        RemoveContents();
        Corpses.RemoveCorpse(TargetID);
    }

    public override void GetGeneralInteractions(List<GeneralInteraction> interactions)
    {
        foreach (var interaction in Interactions.GetOffered(Interactions.GameData.CorpseInteractionList, this))
            if (interaction.Type != GeneralInteractionType.Decapitate || Corpse?.Gender is not (GenderType.Animal or GenderType.Robot))
                interactions.Add(interaction);
    }

    protected override InteractionGlobalAttachType AttachType => InteractionGlobalAttachType.Corpse;

    internal override void WriteParts(Utf8JsonWriter writer) => Contents.Write(writer, "2", BackPackList);

    /// <summary>
    /// Ids are added to the list, not put in place of what it holds.
    /// </summary>
    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        if (key != 2)
            return false;
        Contents.Read(ref reader, BackPackList);
        return true;
    }
}
