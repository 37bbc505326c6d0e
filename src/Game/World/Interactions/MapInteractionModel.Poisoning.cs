namespace Songfeng.Game.World;

/// <summary>Something in somebody's bowl. It stays on the mind of whoever put it there, and who tastes it fights.</summary>
partial class MapInteractionModel
{
    const int Wickedness = 10, DoubtPerLevel = 400;

    /// <summary>A mortar, a table or a tent is as good as the poison room at home.</summary>
    static Action<MapEntityData, Character> Open(PanelKey<PoisonBench> panel, string nobody) => (_, _) =>
    {
        var bench = Map.IsTraveling ? PoisonBench.OnTheWay : PoisonBench.AtHome;
        if (bench.Best is null)
            RecordModel.Say(RecordType.System, nobody);
        else
            GlobalManager.Panels.Open(panel, bench);
    };

    static void Poison(CharacterEntity who, Character leader) => GlobalManager.Panels.Open(Panel.Poisoning, who);

    static int Effort => Instance.GetGeneralInteraction(GeneralInteractionType.Poison)!.StaminaCost;

    public static bool IsTooTiredToPoison(Character poisoner) => poisoner.GetCurrentValue(CharacterPropertyType.Stamina) < Effort;

    /// <summary>One of the party carries the bowl over. It costs him strength and a good conscience, whatever comes of it.</summary>
    public void Empoison(CharacterEntity victim, Character poisoner, ItemData poison)
    {
        if (IsTooTiredToPoison(poisoner))
            return;
        poisoner.ChangeStatRawValue(CharacterPropertyType.Stamina, -Effort);
        Regret(poisoner, Wickedness, "Poison.Remorse", IDs.EmpoisonSad);
        GlobalManager.Panels.Open(Panel.InteractionProgress, new()
        {
            Texts = [ScriptTexts.Fill(Of(poisoner, "Poison.Pours", "Poison.PoursOther"), victim.Character, poisoner, poisoner.ID)],
            FinishCallback = () => Drink(victim, poisoner, poison),
        });
    }

    /// <summary>Who knows poisons tastes them, and the less he trusts the leader the more carefully he drinks.</summary>
    static void Drink(CharacterEntity victim, Character poisoner, ItemData poison)
    {
        if (!IsStillHere(victim) || victim.Character is not { } drinker || poison.ContainPoison is not { } mixed)
        {
            RecordModel.Say("Poison.LeftIt");
            return;
        }
        string knowledge = Poisons.GameData.PoisonKnowledgeID;
        int doubt = (ChrRelation.MostImpression - victim.LikingForLeader) / DoubtPerLevel;
        if (poisoner.GetKnowledgeLevel(knowledge) + mixed.SkillLevel > drinker.GetKnowledgeLevel(knowledge) + doubt)
            TellOf(victim, drinker.AddPoison(poisoner.ID, mixed, 1) ? "Poison.Drunk" : "Poison.Harmless");
        else
        {
            if (drinker.IsHuman)
                foreach (string line in (ReadOnlySpan<string>)["Poison.Smelled", "Poison.YouFirst"])
                    Records.AddRecord(CustomColor.Normal, ScriptTexts.Fill(Texts.GetText(line), drinker, poisoner, poisoner.ID));
            victim.IncreaseHatredOfLeader(Entities.GameData.HatredForHitting, Memories.TastedPoison, poisoner.Name);
            victim.FightPlayer();
        }
        Items.ConsumeStack(poison.ID, 1, showMsg: true);
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, victim.ID); // with the last of it goes the offer
    }
}
