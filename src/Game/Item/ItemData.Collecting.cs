namespace Songfeng.Game.Item;

public sealed partial class ItemData
{
    /// <summary>The school already keeps what this book teaches.</summary>
    public bool CheckCollected() => InfoID switch
    {
        IDs.WrittenSummary => TrainingRooms.HasCollectSummary(SelfMadeData?.RelateMartialID),
        IDs.WrittenRecord => Skills.HasCollectMartial(SelfMadeData?.RelateMartialID),
        _ => Info?.CheckCollected() == true,
    };

    /// <summary>Puts what the book teaches into the school's collection. The book itself stays where it is.</summary>
    public bool Collect()
    {
        if (Info is not { } info)
            return false;
        if (InfoID == IDs.WrittenSummary && SelfMadeData?.RelateMartialID is { } about)
        {
            bool isMissing = TrainingRooms.CollectSummary(about);
            RecordModel.Say(RecordType.System, isMissing ? "Collect.Done" : "Collect.HasNotes", GetName());
            return isMissing;
        }
        string? skill = SelfMadeData is not null && InfoID == IDs.WrittenRecord ? SelfMadeData.RelateMartialID : info.ContainMartial;
        // There is no collection for it.
        if ((skill ?? info.ContainKnowledge ?? info.ContainRecipe) is null)
            return false;
        bool isNew = skill is not null ? Skills.CollectMartialSkill(skill)
            : info.ContainKnowledge is not null ? Knowledge.CollectKnowledgeSkillBook(info.ID)
            : Recipes.Collect(info.ContainRecipe);
        string name = SelfMadeData is null && Skills.GetSkillInfoByID(skill) is { } taught ? $"《{taught.GetColorName()}》" : GetName();
        Records.AddRecord(RecordType.System, isNew
            ? Texts.FormatTextID("Collect.Done", name) + TellPupils(skill)
            : Texts.GetText(skill is not null ? "Collect.HasManual"
                : info.ContainKnowledge is not null ? "Collect.HasNotes" : "Collect.HasRecipe"));
        return isNew;
    }

    /// <summary>A book on the shelf teaches nobody by itself.</summary>
    static string TellPupils(string? skill) => skill is null ? ""
        : People.Members.Count(member => member.IsInSchool && !member.MartialSkills.ContainsKey(skill) && member.CanLearnMartial(skill)) is > 0 and var pupils
            ? Texts.FormatTextID("Collect.Pupils", pupils) : "";
}
