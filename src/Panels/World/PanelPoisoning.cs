namespace Songfeng.Panels;

/// <summary>The player picks a poison out of the party's bags, and who takes it to whoever stands there.</summary>
public sealed class PanelPoisoning : PanelBase<CharacterEntity>
{
    PoisonListUI PoisonList = null!;
    PartyHandsUI Hands = null!;
    CharacterEntity victim = null!;
    Label TitleText = null!;

    protected override void Init()
    {
        PoisonList.Init(this, PoisonBench.OnTheWay.FindPoisons, ShowButton);
        Hands.Init(static member =>
            $"{member.Name}　{Texts.FormatTextID("Poison.Skill", member.GetKnowledgeLevel(Poisons.GameData.PoisonKnowledgeID))}", ShowButton);
        Container["OfferBtn"].SetButtonOnClick(OnConfirm);
        Container["OfferBtn"].WaitForChoice(() => PoisonList.IsOwnChoice);
    }

    protected override void Show(CharacterEntity person)
    {
        victim = person;
        TitleText.Text = Texts.FormatTextID("Poison.Title", person.GetName());
        Container["Risk"].Text = Texts.GetText("Poison.Trust") + '\n' + person.ForetellAnger("Deed.Noticed");
        Hands.Show();
        PoisonList.Open();
    }

    void ShowButton() => Container["OfferBtn"].AllowSaying(PoisonList.Chosen is null ? Texts.GetText("Poison.NoPoison")
        : MapInteractionModel.IsTooTiredToPoison(Hands.Person) ? Texts.FormatTextID("Poison.TooTired", Hands.Person.Name)
        : null);

    public override void OnConfirm()
    {
        if (PoisonList.Chosen is not { } poison)
            return;
        Close();
        Interactions.Empoison(victim, Hands.Person, poison);
    }
}
