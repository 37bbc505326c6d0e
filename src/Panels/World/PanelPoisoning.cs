namespace Songfeng.Panels;

/// <summary>The player picks a poison out of the party's bags, and who takes it to whoever stands there.</summary>
public sealed class PanelPoisoning : PanelBase<CharacterEntity>
{
    PoisonListUI Poisons = null!;
    PartyHandsUI Hands = null!;
    CharacterEntity victim = null!;

    protected override void Init()
    {
        Poisons.Init(this, MapInteractionModel.GetPoisons, static () => { });
        Hands.Init(static member =>
            $"{member.Name}　{Texts.FormatTextID("Poison.Skill", member.GetKnowledgeLevel(Models.Poisons.GameData.PoisonKnowledgeID))}", static () => { });
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["OfferBtn"].SetButtonOnClick(OnConfirm);
    }

    protected override void Show(CharacterEntity person)
    {
        victim = person;
        Poisons.Show();
        Hands.Show();
    }

    public override void OnConfirm()
    {
        if (Poisons.Chosen is not { } poison)
            return;
        Close();
        Deeds.Empoison(victim, Hands.Person, poison);
    }
}
