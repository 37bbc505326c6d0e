namespace Songfeng.Game.World;

/// <summary>What somebody makes of a gift: whether he takes it, what he says, and how much more he thinks of the leader.</summary>
partial class CharacterEntity
{
    const int MostValue = 12_500, Paltry = 10, FavorPerValue = 2, BeggarFavorPerValue = 4, DamagedGift = -5000, PoisonedGift = -50_000;
    const float LeastTold = .1f;
    const int HeadOfMaster = -50_000, HeadOfFellow = -30_000, HeadOfStranger = -20_000, HeadForTheBitter = 12_000;

    /// <summary>Words of thanks, the change of favour, whether he keeps it, and what he never forgets: then it ends in a fight.</summary>
    /// <param name="Treasures">He speaks well of it later.</param>
    /// <param name="IsShared">It is still the school's, so nobody is won by it.</param>
    readonly record struct Reaction(string Text, int Favor, bool Takes = true, string? Outrage = null, bool Treasures = true, bool IsShared = false);

    /// <summary>The party hands him so many of a thing from its bags; without a thing it is money.</summary>
    public void OnGivenItem(ItemData? item, int amount)
    {
        if (Character is not { } self)
            return;
        var reaction = React(self, item, amount);
        Records.AddRecord(CustomColor.Normal,
            ScriptTexts.Fill(Texts.ReplaceParam(Texts.GetText(reaction.Text), "ITEM", item?.GetName() ?? ""), self, People.GetLeader()));
        int before = LikingForLeader;
        ChangeImpressionOfLeader(reaction.Favor, ignoreFactor: false);
        if (LikingForLeader > before && LikingForLeader / ChrRelation.Percent == before / ChrRelation.Percent)
            RecordModel.Say("Gift.TooSmall", GetName());
        if (reaction.Outrage is { } memory)
        {
            IncreaseHatredOfLeader(Entities.GameData.HatredForHitting, memory, People.GetLeader()!.Name);
            FightPlayer();
        }
        if (!reaction.Takes)
            return;
        if (reaction.Treasures)
            Talks.RememberGift(TargetID);
        if (item is not null)
            Keep(self, item, amount);
        else
        {
            Items.AddMoney(-amount, showMsg: false);
            AddMoney(amount);
        }
    }

    /// <summary>What a gift would do, so that nobody learns it by wasting one. Of poison it tells what comes if he notices, not whether he does.</summary>
    public string ForetellGift(ItemData? item, int amount)
    {
        if (Character is not { } self)
            return "";
        if (item?.IsPoisoned() == true)
            return React(self, item, amount, isWary: true).Outrage is null ? "" : ForetellAnger("Deed.Noticed");
        var reaction = React(self, item, amount);
        if (reaction.Text == "Gift.TooHeavy" && amount > 1)
            return ForetellGift(item, 1);
        if (reaction.IsShared)
            return Texts.GetText(reaction.Takes ? "Gift.Foretold.Used" : "Gift.Foretold.Shared");
        if (reaction.Outrage is not null)
            return ForetellAnger("Gift.Foretold.Outrage");
        if (!reaction.Takes)
            return Texts.GetText(reaction.Text == "Gift.Worthless" ? "Gift.Foretold.Worn"
                : reaction.Favor < 0 ? "Gift.Foretold.Offence"
                : "Gift.Foretold.Refused");
        float change = CountFavor(self, reaction);
        return change >= LeastTold
            ? Texts.FormatTextID("Gift.Foretold", item is null ? Items.GetMoneyText(amount) : Items.GetItemNameWithUnitByData(item, amount), change)
            : item is not null && MeansMore(item, amount) ? "" : Texts.GetText("Gift.Foretold.Nothing");
    }

    /// <summary>A story has waited for just this, whatever it is worth.</summary>
    bool MeansMore(ItemData item, int amount)
    {
        using var context = GetContext(People.LeaderChrID, (ContextArgType.TriggerMapEntityEvent, (int)EntityEvent.Given),
            (ContextArgType.ManipulatedItem, item.ID), (ContextArgType.ManipulatedItemAmount, amount));
        return Triggers.FindAnswering(CustomFunctionType.SpecificEntityEvent, context).Count > 0;
    }

    /// <summary>In hundredths of what he can think of the leader.</summary>
    float CountFavor(Character self, Reaction reaction) =>
        (float)Math.Min(ChrRelation.MostImpression - LikingForLeader, Weigh(self, LikingForLeader, reaction.Favor, ignoreFactor: false)) / ChrRelation.Percent;

    /// <summary>What one of these would win; 0 where it wins nobody. Nothing tells of poison.</summary>
    public float CountFavor(ItemData gift) =>
        Character is { } self && !gift.IsPoisoned() && React(self, gift, 1) is { Takes: true, IsShared: false } reaction ? CountFavor(self, reaction) : 0;

    /// <param name="isWary">He notices any poison, however little he knows of it.</param>
    Reaction React(Character self, ItemData? item, int amount, bool isWary = false)
    {
        var kind = item?.Info;
        if (!self.IsHuman)
            return kind?.Type == ItemType.CookedFood ? new("Gift.AnimalTakes", FavorPerValue * amount * item!.GetPracticalValue())
                : new("Gift.AnimalSniffs", 0, Takes: false);
        if (kind is not null && self.ChrClass == CharacterClass.Bonze && kind.SubType is ItemKind.Meat or ItemKind.Fish or ItemKind.Wine)
            return new("Gift.Monk", 0, Takes: false);
        if (kind is not null && (kind.Type == ItemType.Task || kind.CheckAttributes(ItemInfoAttributes.UnableToGive))
            || Info?.HaveProperty(EntityProperty.NoContact) == true)
            return new("Gift.Refused", 0, Takes: false);
        if (IsHead(item))
            return ReactToHead(self, item!.SelfMadeData?.PartOfChrInfoID);
        if (item?.IsPoisoned() == true
            && (isWary || self.GetKnowledgeLevel(Poisons.GameData.PoisonKnowledgeID) > item.ContainPoison!.SkillLevel))
            return IsPeaceful ? new("Gift.BadJoke", PoisonedGift, Takes: false) : new("Gift.Poisoned", PoisonedGift, Takes: false, Memories.TastedPoison);
        if (self.IsJoinedSchool && !Belongings.IsTreat(kind))
            return Belongings.HasUseFor(self, item) ? new("Gift.Used", 0, IsShared: true) : new("Gift.Shared", 0, Takes: false, IsShared: true);
        long weight = item is null ? amount / Character.CoinsPerWeight : (long)amount * item.GetPracticalWeight();
        if (self.GetBackpackWeight() + weight > self.GetCurrentValue(CharacterPropertyType.MaxLoad))
            return new("Gift.TooHeavy", 0, Takes: false);
        int value = item?.GetPracticalValue() ?? 1, worth = Math.Clamp(value, 1, MostValue) * amount;
        if (self.ChrClass == CharacterClass.Beggar && Alliances.GetAllianceInfo(self.Alliance)?.IsFamily != true)
            return new("Gift.Beggar", BeggarFavorPerValue * worth);
        if (item?.CheckDamaged() == true)
            return new("Gift.Worthless", DamagedGift, Takes: false);

        // Whoever stands high is not won by simple things.
        int favor = item is null ? worth : FavorPerValue * worth, above = self.Rank / 2 - (kind?.Grade ?? 0);
        if (above > 0 && !CanEnroll())
            favor = (int)MathF.Ceiling(favor * MathF.Pow(.5f, above));
        int liking = kind is null ? 1 : self.GetItemPreferenceFlag(kind.SubType);
        return liking == 2 ? new("Gift.Loved", favor * 2)
            : liking == 0 || (long)value * amount < Paltry ? new("Gift.Hated", Math.Max(1, favor / 2), Treasures: false)
            : new("Gift.Accepted", favor);
    }

    static bool IsHead(ItemData? item) => item?.InfoID == Corpses.GameData.HeadItemInfoID;

    /// <summary>His own people are dearer to anybody than a grudge. Only who bears many is glad to see one settled.</summary>
    Reaction ReactToHead(Character self, string? deadInfoID)
    {
        if (!self.Betrayed
            && People.GetChrInfoByID(deadInfoID) is { } dead
            && dead.AllianceID == self.Alliance
            && Alliances.GetAllianceInfo(self.Alliance) is { IsFamily: true } school)
        {
            bool wasMaster = school.LeaderID == dead.ID;
            return new(wasMaster ? "Gift.HeadOfMaster" : "Gift.HeadOfFellow", wasMaster ? HeadOfMaster : HeadOfFellow, Takes: false,
                IsPeaceful ? null : Memories.SawHeadOfOwn);
        }
        return self.ContainCharacteristicFlag(CharacteristicFlags.Unforgiving)
            ? new("Gift.HeadWelcome", HeadForTheBitter)
            : new("Gift.HeadRefused", HeadOfStranger, Takes: false);
    }

    bool IsPeaceful => IsOneOfUs || Info?.HaveProperty(EntityProperty.NoAttack) == true;

    /// <summary>The hungry eat and the sick take their medicine at once, who needs a weapon takes it in hand; the rest he puts away.</summary>
    void Keep(Character self, ItemData item, int amount)
    {
        var info = item.Info!;
        int most = !info.CheckAttributes(ItemInfoAttributes.Useable) ? 0 : info.Type switch
        {
            ItemType.Medicine => amount,
            ItemType.CookedFood
                when self.GetCurrentValue(CharacterPropertyType.Hunger) <= People.GetConstantValue(PlayerConstantProperty.HungerLackThreshold) => 1,
            _ => 0,
        };
        int used = 0;
        while (used < most && self.NPCUseItem(item))
            used++;
        if (used > 0 && info.GetEffectiveUseDesc() is { Length: > 0 } told)
        {
            Records.AddRecord(CustomColor.Teal,
                Texts.ReplaceParam(Texts.ReplaceParam(told, "ITEM", Items.GetItemNameWithUnitByData(item, used)), "PLAYER", GetName()));
        }
        // What a member is treated to doesn't last. A head nobody carries about.
        int gone = self.IsJoinedSchool && Belongings.IsTreat(info) || IsHead(item) ? amount : used;
        if (gone < amount && !self.IsJoinedSchool)
            Items.HandOver(item, amount - gone, self.Backpack);
        Items.ConsumeStack(item.ID, gone);
        if (info.Type != ItemType.Equipment)
            return;
        if (self.IsJoinedSchool)
        {
            self.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
            self.TellOfWearing(item);
            return;
        }
        int[] worn = [.. self.EquipMap];
        CheckMartialAndEquip();
        // That looks to special skills alone; with an empty hand the basic ones will do.
        if (self.GetWeapon() is null
            && Outfitting.PlaceOf(item) == EquipmentPosition.Weapon
            && Outfitting.WhyNotWear(self, item) is null
            && self.GetMatchedWeaponTypes().Contains(info.SubType))
            self.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
        foreach (var put in self.WornItems)
            if (!worn.Contains(put.ID))
                self.TellOfWearing(put);
    }
}
