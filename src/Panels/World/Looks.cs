namespace Songfeng.Panels;

/// <summary>Where somebody turns whom one sees from the side, or from behind.</summary>
readonly record struct Turn(bool IsRight, bool IsAway = false);

/// <summary>The pictures of somebody in what he wears now, one for each thing that he may do.</summary>
sealed class Looks
{
    /// <summary>Each only once, for their names are long.</summary>
    readonly Dictionary<(string Pose, bool IsSecond, Turn Turn, string Cover), string> pictures = [];
    Character person = null!;

    /// <summary>As he stands there.</summary>
    public string Standing { get; private set; } = "";

    /// <summary>Not an animal.</summary>
    public bool HasFigure { get; private set; }
    public bool HasStick { get; private set; }

    /// <summary>That of his clothes; neighbours should differ in it.</summary>
    public char? Hue { get; private set; }

    /// <summary>False if he looks as before.</summary>
    public bool Take(Character person)
    {
        this.person = person;
        string? figure = PersonPictures.GetLook(person);
        string standing = figure ?? PersonPictures.FigureOf(person, "stand");
        if (Standing == standing)
            return false;
        Standing = standing;
        HasFigure = figure is not null;
        HasStick = HasFigure && PersonPictures.HasStick(standing);
        Hue = PersonPictures.HueOf(standing);
        pictures.Clear();
        return true;
    }

    /// <summary>Null for an animal that has left the world this moment, which nobody knows any more.</summary>
    public string? Find(string pose, Turn turn, RegionInfo region, bool isSecond = false)
    {
        string cover = HasFigure ? Conduct.Cover(pose, region) : "";
        if (pictures.TryGetValue((pose, isSecond, turn, cover), out string? picture))
            return picture;
        string whole = pose + (isSecond ? "-2" : "") + (turn.IsAway ? "-away" : "") + cover;
        if (HasFigure)
            picture = PersonPictures.FigureIn(Standing, whole, turn.IsRight);
        else if (People.GetChrByID(person.ID) is not null)
            picture = PersonPictures.FigureOf(person, whole, turn.IsRight);
        else
            return null;
        return pictures[(pose, isSecond, turn, cover)] = picture;
    }
}
