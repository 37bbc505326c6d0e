namespace Songfeng.Panels;

/// <summary>With somebody who may teach it.</summary>
public sealed record KnowledgeInfoArgs(KnowledgeSkillInfo Knowledge, Character? Teacher);

/// <summary>What a knowledge is good for and which books tell of it. Whoever knows enough of it can teach others from here.</summary>
public sealed class PanelKnowledgeInfo : PanelBase<KnowledgeInfoArgs>
{
    const float LessonSeconds = 2;

    Label NameText = null!, TeachLevelText = null!, DescText = null!, PrerequisiteText = null!, BookText = null!;
    KnowledgeSkillInfo knowledge = null!;
    Character? teacher;

    protected override void Init() => Container["TeachBtn"].SetButtonOnClick(Teach);

    /// <summary>The knowledge, and who could teach it, or null.</summary>
    protected override void Show(KnowledgeInfoArgs about)
    {
        (knowledge, teacher) = about;
        NameText.Text = knowledge.GetName();
        TeachLevelText.Text = knowledge.MaxTeachLevel > 0
            ? Texts.FormatTextID("Sheet.TeachLimit", knowledge.MaxTeachLevel)
            : Texts.GetText("Sheet.CannotTeach");
        DescText.Text = knowledge.GetDesc();
        Tell(PrerequisiteText, knowledge.GetRequirementsText());
        Tell(BookText, knowledge.GetBookText());
        Container["TeachBtn"].Active = teacher is not null && Lesson.CanTeach(teacher, knowledge);
        Container["TeachBtn"].Allow(teacher?.IsSleeping == true ? "Deed.Asleep"
            : teacher is not null && new Lesson(teacher, knowledge).GetPupils().Count == 0 ? "Consult.NobodyHere"
            : null);
        PlaceBesidePointer(0);
        UI.AddBlocker(this, Close);
    }

    static void Tell(Label label, string text)
    {
        label.Node.Parent!.Active = text.Length > 0;
        label.Text = text;
    }

    void Teach()
    {
        Close();
        // Another opening must not change what this lesson is about.
        var by = teacher!;
        var about = knowledge;
        var lesson = new Lesson(teacher!, knowledge);
        OpenAbove(Panel.SelectCharacter, new()
        {
            ChrIDList = lesson.GetPupils(),
            MaxCount = Lesson.MostPupils,
            ExtraTextFunc = pupil => Knowledge.GetLevelText(pupil.GetKnowledgeLevel(about.ID)),
            Callback = chosen => OpenAbove(Panel.InteractionProgress, new()
            {
                Duration = LessonSeconds,
                Texts = [Texts.FormatTextID("Consult.Teaches", by.Name, about.GetName())],
                FinishCallback = () => lesson.Teach(chosen),
            }),
        });
    }
}
