using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>An animal in the picture of a house is the one that lives there: it has no second figure, and while it is out, nobody stands in for it.</summary>
partial class RegionScene
{
    /// <summary>Who is in the picture: where in it, and where in the scene.</summary>
    readonly Dictionary<MapEntityData, (SKRect InPicture, SKRect Here)> painted = [];

    /// <summary>Places in the picture of those who are out.</summary>
    readonly HashSet<SKRect> deserted = [];

    /// <summary>True if somebody has left the picture since, or come back to it.</summary>
    bool FindPainted(string mapID, SKRect house)
    {
        int before = deserted.Count;
        painted.Clear();
        deserted.Clear();
        var free = front == "" ? [] : Pictures.FindAnimals(Loose.Bare(front)).ToList();
        if (free.Count > 0)
            foreach (var (id, place) in Entities.Places)
                if (place.LocationID == mapID && place.RegionID == region.ID)
                    FindPainted(id, PersonPictures.GetKind(place.InfoID ?? id), free, house);
        if (Blaze.Node.Active) // no cat sleeps through that
            deserted.UnionWith(free.Select(static one => one.Box));
        // Nobody stands before one of them.
        signs.AddRange(painted.Values.Select(static one => one.Here));
        return deserted.Count != before;
    }

    /// <summary>One that lives there takes the first of those in the picture that is of his kind and still free.</summary>
    void FindPainted(string id, string? kind, List<(SKRect Box, string Kind)> free, SKRect house)
    {
        int i = string.IsNullOrEmpty(kind) ? -1 : free.FindIndex(one => one.Kind.Split('-')[0] == kind);
        if (i < 0)
            return;
        if (here.Find(one => one.ID == id && !IsOwn(one)) is { } resident)
            painted[resident] = (free[i].Box, Loose.Place(free[i].Box, house, Pictures.Find(front)!.Value.Width));
        else
            deserted.Add(free[i].Box);
        free.RemoveAt(i);
    }
}
