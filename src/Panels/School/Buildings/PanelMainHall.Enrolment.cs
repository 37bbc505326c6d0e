/*
 * Runs the page of those who want to join. ShowCandidates redraws the row and then shows one of
 * three parts: the chosen candidate, a welcome, or a line for when nobody is chosen. Clicks and
 * events set selectedChrID or welcomed and call it again. Enrol and Reject change OwnSchool first
 * and then start WalkOut, which moves the one Leaving image to the door and lets MoveUp close the
 * gap. WalkOut reckons with a row that no longer holds the person, so that order matters.
 */
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Everybody who asks to be taken in has brought a bowl of something from home, and holds it out.</summary>
partial class PanelMainHall
{
    /// <summary>Behind the page that tells of the hall.</summary>
    public const string EnrolmentPage = "EnrollRoot", ResearchPage = "ResearchRoot";

    const int RoomFor = 4;

    const float BowSeconds = .7f, WalkSpeed = 260, StrideLength = 46, Door = -70, FadeSeconds = .25f, FollowSeconds = .2f;

    ItemList Candidates = null!, Traits = null!;
    Image Leaving = null!;
    TalentChart Talents = null!;
    Tween? leaving, fading, following;

    /// <summary>Who was taken in last, until another is looked at.</summary>
    Welcome? welcomed;
    /// <summary>
    /// ownAsker follows only a click on a cell, while selectedChrID is also set by Fill. EnrollBtn
    /// compares them to tell the player's own choice from one made for him.
    /// </summary>
    int selectedChrID = -1, ownAsker = -1;

    int PlaceOfChosen => OwnSchool.GetEnrollList().ToList().IndexOf(selectedChrID);

    void InitEnrolment()
    {
        Candidates.Init();
        Traits.Init();
        Container["EnrollBtn"].SetButtonOnClick(Enrol);
        Container["EnrollBtn"].WaitForChoice(() => ownAsker == selectedChrID);
        Container["RejectBtn"].SetButtonOnClick(Reject);
        Container["DetailBtn"].SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new(OwnSchool.GetEnrollList().ToList(), selectedChrID)));
    }

    void ShowCandidates()
    {
        ShowRoom(); // whoever has just been taken in has a bowl on the table
        // A gap still closing is ended first, so that its blank cell is gone before the list is
        // filled again.
        following?.Complete();
        var asking = OwnSchool.GetEnrollList();
        if (!asking.Contains(selectedChrID))
            selectedChrID = -1;
        // Up to four get a quarter of the row each, and more share it: in 800 units, three get 200
        // each and five get 160.
        float width = Candidates.Rect.Width / Math.Max(RoomFor, asking.Count);
        Candidates.Show(asking, (cell, chrID) =>
        {
            var person = People.GetChrByID(chrID)!;
            bool isFirst = chrID == OwnSchool.UserData.FirstAsker;
            cell.Rect.Width = width;
            cell["Ring"].Active = chrID == selectedChrID;
            cell["Figure"].Sprite = PersonPictures.GetFigure(person, isFirst ? "burnt" : "bowl");
            cell["Name"].Text = person.Name;
            cell["Name"].Label.Color = chrID == selectedChrID ? Inks.Cinnabar : Label.Ink;
            cell["Age"].Text = Texts.GetChineseNumber(person.Age);
            cell["Rice"].Text = Texts.GetText($"Bowl.{(isFirst ? "First" : person.CharacterSettings[0].ID)}");
            cell.SetButtonOnClick(() =>
            {
                selectedChrID = ownAsker = chrID;
                // Otherwise an old welcome would come back as soon as this candidate is gone.
                welcomed = null;
                ShowCandidates();
            });
        });
        var chosen = People.GetChrByID(selectedChrID);
        Container["Chosen"].Active = chosen is not null;
        Container["Welcome"].Active = welcomed is not null;
        Container["Nobody"].Active = chosen is null && welcomed is null;
        if (chosen is not null)
            Introduce(chosen);
        else if (welcomed is not null)
            ShowWelcome(welcomed);
        else
            Container["Nobody"].Text = asking.Count == 0
                ? Texts.GetText("Hall.NobodyCame")
                : Texts.FormatTextID("Hall.CameToday", Texts.GetChineseAmount(asking.Count));
    }

    void Introduce(Character person)
    {
        var past = person.CharacterSettings.Select(static known => known.Setting).OfType<CharacterSetting>().ToList();
        Container["Face"].Sprite = PersonPictures.GetPicture(person);
        Container["ChosenName"].Text = person.Name;
        Container["ChosenWho"].Text = string.Join('　', past.Select(static known => known.Name).Prepend(Texts.GetAgeDesc(person.Age)));
        Container["Story"].Text = string.Concat(past.Select(known => known.GetDesc(person.Name, person.GetPersonalPronoun())));
        Traits.Show(person.Characteristics.Select(People.GetCharacteristic).OfType<Characteristic>(), (chip, trait) =>
        {
            chip["Text"].Text = trait.Name;
            chip.ToolTip.Init(Panel.CharacteristicDetail, new(person.Name, trait));
        });
        Container["Learnt"].Text = person.TellKnowledge();
        Talents.Show(person);
        int beds = SchoolModel.CountFreeHouses();
        // Free beds are told first, then one on its way, then how to get one. The days of food are
        // reckoned with the newcomer at the table.
        Container["Beds"].Text = beds > 0
            ? Texts.FormatTextID("Hall.Beds", Texts.GetChineseAmount(beds), OwnSchool.TellPatience(), KitchenModel.GetDaysOfFood(newcomers: 1))
            : SchoolModel.IsBedComing ? Texts.FormatTextID("Hall.BedComes", OwnSchool.TellPatience())
            : Texts.FormatTextID("Hall.WantsBed", SchoolModel.GetWayToBed(), OwnSchool.TellPatience());
        Container["EnrollBtn"].AllowSaying(SchoolModel.WhyNoBed());
        Container["Beds"].Label.Color = beds == 0 ? Inks.Cinnabar : Inks.Soft;
    }

    void ShowWelcome(Welcome moment)
    {
        Container["Newcomer"].Sprite = PersonPictures.GetPicture(moment.Newcomer);
        Container["Words"].Text = moment.Words.Length > 0 ? Quote(moment.Newcomer, moment.Words)
            : Texts.FormatTextID("Joins.Silent", moment.Newcomer.Name);
        Container["Answering"].Active = moment.Host is not null;
        if (moment.Host is { } host)
        {
            Container["Host"].Sprite = PersonPictures.GetPicture(host, head: true);
            Container["Answer"].Text = Quote(host, moment.Answer);
        }
        Container["Settled"].Text = moment.Settled;

        static string Quote(Character speaker, string words) => Texts.FormatTextID("Talk.Says", speaker.Name, words);
    }

    void Enrol()
    {
        var person = People.GetChrByID(selectedChrID)!;
        // His place has to be looked up before EnrollChr, since afterwards he may no longer be in
        // the list.
        int place = PlaceOfChosen;
        if (!OwnSchool.EnrollChr(person.ID))
            return;
        Sounds.PlayAudio("seal.ogg");
        WalkOut(person, place, bowing: 0);
    }

    void Reject()
    {
        var person = People.GetChrByID(selectedChrID)!;
        UI.Confirm(Texts.FormatTextID("Join.AskToDecline", person.Name), () =>
        {
            // He may have left the list while the question was open, so this is asked again, and
            // his place is looked up only now.
            if (!OwnSchool.IsEnrollChr(person.ID))
                return;
            int place = OwnSchool.GetEnrollList().ToList().IndexOf(person.ID);
            OwnSchool.Decline(person.ID);
            Sounds.PlayAudio("step_wood.ogg");
            WalkOut(person, place, BowSeconds);
        });
    }

    /// <summary>Past the others to the door at the left; whoever is refused bows first.</summary>
    void WalkOut(Character person, int place, float bowing)
    {
        // The row has already been redrawn without him, hence the one added. If four stood in 800
        // units, cells are 200 wide and place 1 has its middle at 300, less half the figure.
        float width = Candidates.Rect.Width / Math.Max(RoomFor, Candidates.Count + 1), from = (place + .5f) * width - Leaving.Rect.Width / 2;
        // One Leaving image serves everybody, so an earlier walk must stop before a new one moves
        // it.
        leaving?.Kill();
        fading?.Kill();
        string[] strides = [PersonPictures.GetFigure(person, "walk"), PersonPictures.GetFigure(person, "step")];
        float seconds = (from - Door) / WalkSpeed;
        Leaving.Color = SKColors.White;
        Stand(from, PersonPictures.GetFigure(person, "bow"));
        // The pose changes every 46 units, counted from the door: 100 units away gives 2, which is
        // even and so the first pose, and 60 gives 1, the second.
        leaving = Tweens.To(() => from, x => Stand(x, strides[(int)((x - Door) / StrideLength) % 2]), Door, seconds, Leaving.Node)
            .With(Ease.Linear)
            .After(bowing);
        // Timed to end as he reaches the door: a bow of .7 and a walk of 1 second put its start at
        // 1.45.
        fading = Leaving.Fade(0, FadeSeconds).After(bowing + seconds - FadeSeconds);
        // Only those after him have to move up, and only while cells keep their width: going from
        // five to four they have just grown wider, so no gap of the old size is left.
        if (place < Candidates.Count && Candidates.Count < RoomFor)
            MoveUp(place, width, bowing + FollowSeconds);

        void Stand(float x, string figure)
        {
            Leaving.Rect.Position = Leaving.Rect.Position with { X = x };
            Leaving.Sprite = figure;
        }
    }

    /// <summary>The others fill the gap, no faster than he walks ahead of them.</summary>
    void MoveUp(int place, float width, float after)
    {
        // An unseen cell of the old width takes his place in the list and shrinks to nothing,
        // which draws the others along; RemoveItem then takes it out.
        var gap = Part.Of(Candidates.InstantiateItem(place));
        var room = gap.Rect;
        room.Width = width;
        gap.CanvasGroup.Alpha = 0;
        gap.SetButtonOnClick(null);
        following = Tweens.To(() => width, now => room.Width = now, 0, width / WalkSpeed, room).With(Ease.Linear).After(after).OnCompleted(() =>
        {
            gap.CanvasGroup.Alpha = 1;
            Candidates.RemoveItem(room);
        });
    }
}
