using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Who is there: everybody comes, finds his place among the others, and goes again.</summary>
partial class RegionScene
{
    /// <summary>Whoever has just come is seen when he stands there.</summary>
    const float ArrivalSeconds = .8f;

    /// <summary>One in so many may look for another place by himself.</summary>
    const int Few = 4;

    const float PartyApart = 46;

    /// <summary>Somebody or something has more to tell.</summary>
    public const string AskerMark = "mark_quest";

    RectNode People = null!;
    readonly List<MapEntityData> here = [];

    /// <summary>The seals of all who are here.</summary>
    readonly Dictionary<MapEntityData, string> marks = [];
    readonly List<RegionPerson> standing = [], leaving = [], coming = [];
    readonly Stack<RegionPerson> free = [];
    readonly List<Image> things = [];
    readonly Attention attention = new();
    Crowd crowd = new(default, "", [], new(), [], isSheltered: false);
    RegionPerson? met;

    RegionPerson? Leader => standing.Find(static person => person.Entity.TargetID == Models.People.LeaderChrID);

    /// <summary>The party comes from where it stood in the other scene.</summary>
    /// <param name="way">How far this one slides, y upwards.</param>
    public void Bring(RegionScene before, int direction, Vector2 way)
    {
        int arriving = 0;
        var gate = GateTo(ways.Length - 1 - direction);
        foreach (var person in standing)
            if (IsOwn(person.Entity) && before.standing.Find(other => other.Entity == person.Entity) is { } same)
            {
                var aside = new Vector2((arriving % 2 == 0 ? arriving : -arriving - 1) / 2 * PartyApart, arriving % 3 * 9);
                person.ComeAlong(same.At, gate with { Feet = gate.Feet + aside }, new(way.X, -way.Y));
                arriving++;
                before.PutAway(same);
            }
        if (Leader is { } leader)
            attention.Draw(leader, ArrivalSeconds, isArrival: true);
    }

    /// <summary>Also who leaves as soon as he has come.</summary>
    /// <param name="ahead">How much of its way the scene has before it, 1 to 0.</param>
    public void Follow(float ahead)
    {
        foreach (var person in standing)
            person.Follow(ahead);
        foreach (var person in leaving)
            person.Follow(ahead);
    }

    /// <summary>In the list of who is here the player points at him.</summary>
    public void Point(MapEntityData entity, bool on) => standing.Find(person => person.Entity == entity)?.Point(on);

    /// <summary>The leader goes to whoever the player has clicked, his people come out from under the card, and afterwards all go back.</summary>
    void Meet()
    {
        var chosen = standing.Find(static person => person.IsChosen);
        if (chosen == met)
            return;
        foreach (var person in standing)
            person.Part();
        met = chosen;
        if (met is null)
            return;
        if (Leader is { IsAwake: true } leader && met is { IsOwn: false, IsAwake: true } && crowd.Meet(met, leader, standing) is var (host, guest))
        {
            met.Meet(leader, host);
            leader.Meet(met, guest);
        }
        foreach (var person in standing)
            if (person is { IsOwn: true, IsAwake: true, IsPainted: false } && person != met && crowd.ComeOut(person, standing) is { } free)
                person.Meet(met, free);
    }

    /// <summary>The party first, then who has something for it, whom the leader loves, whom one may want, and strangers. Who sleeps is in his house.</summary>
    void Gather()
    {
        here.Clear();
        foreach (var one in region.GetEntities())
            if (one is CharacterEntity { State: not (EntityState.Hide or EntityState.Dead) } entity
                && !IsOwn(entity)
                && !Conduct.IsAbed(entity))
                here.Add(entity);
        foreach (int id in Map.DispatchedChrIDList)
            if (Entities.GetEntityByChrID(id) is { } member && !Conduct.IsAbed(member))
                here.Add(member);
        foreach (string id in Entities.Followers)
            if (Entities.GetEntityData(id) is CharacterEntity follower && !Conduct.IsAbed(follower))
                here.Add(follower);
        marks.Clear();
        foreach (var entity in here)
            marks[entity] = MarkOf(entity);
        here.Sort((a, b) => Rank(a) != Rank(b) ? Rank(a) - Rank(b) : Entities.SortEntityList(a.ID, b.ID));
        int most = Floor.Tall > 0 ? Crowd.MostInside : Crowd.Most;
        if (here.Count > most)
            here.RemoveRange(most, here.Count - most);

        int Rank(MapEntityData entity) => IsOwn(entity) ? 0
            : marks[entity] == AskerMark ? 1
            : Ties.FindSocialData(Models.People.LeaderChrID)?.Loves(entity.TargetID) == true ? 2
            : marks[entity] != "" ? 3 : 4;
    }

    void ShowPeople(bool isSeen)
    {
        foreach (var gone in standing.Where(person => !here.Contains(person.Entity)).ToList())
            if (isSeen)
                SendAway(gone);
            else
                PutAway(gone);
        coming.Clear();
        foreach (var entity in here)
            ShowPerson(entity);
        GivePlaces((person, spot) =>
        {
            if (!isSeen)
                person.StandOn(spot);
            else
                person.WalkTo(spot, coming.Contains(person) ? GateNear(spot.Feet, person.Entity.LocationID, person.Entity.RegionID) : null);
        });
        // Nobody lies on another.
        foreach (var person in standing)
            if (person.Lies && standing.Exists(other => other != person && other.Lies && person.LiesOn(other)))
                person.SitUp();
        ShowThings();
        if (isSeen)
            Meet();
    }

    void ShowPerson(MapEntityData entity)
    {
        var person = standing.Find(other => other.Entity == entity) ?? Admit(entity);
        string mark = marks[entity];
        bool isOwn = IsOwn(entity);
        person.Show(entity, region, mark == "" ? "" : "icon_" + mark, isOwn,
            isNamed: here.Count <= Crowd.MostNamed || mark != "" || isOwn || entity.GetTarget<Character>() is { IsJoinedSchool: true },
            hasLamps || Fire.Node.Active);
        if (painted.TryGetValue(entity, out var animal))
            person.BeIn(animal.Here);
        else if (person.IsPainted)
            person.GiveUpPlace();
    }

    RegionPerson Admit(MapEntityData entity)
    {
        // Whoever comes back before he is out of sight turns round.
        var person = leaving.Find(other => other.Entity == entity);
        if (person is null)
            coming.Add(person = Take());
        leaving.Remove(person);
        standing.Add(person);
        person.GiveUpPlace();
        return person;
    }

    void GivePlaces(Action<RegionPerson, Crowd.Spot> stand)
    {
        int walking = here.Count - painted.Count;
        int cramped = standing.Count(static person => person.IsCramped);
        // Nobody grows while others are still on their way out; and when practice begins, all take up their positions.
        if ((crowd.Fits(walking) || leaving.Count > 0 && crowd.Has(walking)) && cramped * Few <= standing.Count)
        {
            foreach (var person in standing)
                if (person.IsCramped)
                    person.GiveUpPlace();
            foreach (var person in standing)
                if (!person.IsPainted && (person.Spot == default || crowd.IsInTheWay(person)))
                    stand(person, crowd.Find(person, standing));
        }
        else
        {
            var walkers = standing.FindAll(static person => !person.IsPainted);
            foreach (var person in walkers)
                person.GiveUpPlace();
            // Whoever was talking meets again from there.
            met = null;
            walkers.Sort((a, b) => here.IndexOf(a.Entity) - here.IndexOf(b.Entity));
            crowd.Arrange(walkers, stand);
        }
    }

    /// <summary>What people have between them stands there as long as they do.</summary>
    void ShowThings()
    {
        int shown = 0;
        foreach (var person in standing)
            if (person.Circle is { Pastime: { Thing: { } thing } pastime, Thing: var spot } circle && circle.People[0] == person)
            {
                if (shown == things.Count)
                    things.Add(new RectNode("Between", People).PlaceAt(0, 0, 0, 0).Add(new Image()));
                var image = things[shown++];
                image.Node.Active = true;
                image.Color = pastime.Glows ? SKColors.White : RegionLook.Tint;
                image.ShowFigure(thing, spot.Height / PersonPictures.Tall);
                image.Rect.Pivot = new(.5f, 0);
                image.Rect.Position = new(spot.Feet.X, -spot.Feet.Y);
            }
        for (int i = shown; i < things.Count; i++)
            things[i].Node.Active = false;
    }

    /// <summary>By the way to where he is now, or by the nearest one, also if he leaves the world. Who fell is just gone.</summary>
    void SendAway(RegionPerson person)
    {
        if (speaker == person)
            Hush();
        if (!person.Entity.WalksOff && (person.Entity.State == EntityState.Dead || person.Entity.GetTarget<Character>() is null))
            PutAway(person);
        else
        {
            standing.Remove(person);
            leaving.Add(person);
            person.Leave(GateNear(person.At, person.Entity.LocationID, person.Entity.RegionID));
        }
    }

    RegionPerson Take()
    {
        if (!free.TryPop(out var person))
        {
            person = PanelTemplates.CreatePart<RegionPerson>(People);
            person.Init(entity => Picked?.Invoke(entity), LetGo, attention);
        }
        person.Node.Active = true;
        return person;
    }

    /// <summary>He is out of sight. When he was the last, there is more room for those who stay.</summary>
    void LetGo(RegionPerson person)
    {
        PutAway(person);
        if (leaving.Count > 0)
            return;
        // Somebody else may have left the world since all were counted.
        here.RemoveAll(static entity => entity.GetTarget<Character>() is null);
        ShowPeople(isSeen: true);
    }

    void PutAway(RegionPerson person)
    {
        standing.Remove(person);
        leaving.Remove(person);
        person.GiveUpPlace();
        person.Node.Active = false;
        free.Push(person);
    }

    static bool IsOwn(MapEntityData entity) => Map.DispatchedChrIDList.Contains(entity.TargetID) || Entities.IsFollower(entity.ID);

    /// <summary>The seal over somebody's head or beside a thing in the list, without "icon_".</summary>
    public static string MarkOf(MapEntityData entity) => entity is CharacterEntity { IsHostile: true } ? "mark_enemy"
        : MapEntityModel.HasBusiness(entity) ? AskerMark
        : entity is not CharacterEntity person ? ""
        : Shops.GetShopInfo(person.InfoID) is not null ? "mark_shop"
        : person.Character is { IsJoinedSchool: true, IsHungry: true } ? "state_hungry"
        : "";
}
