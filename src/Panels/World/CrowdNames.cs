using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Names slide aside for each other. Where they would still lie on each other, one stays: of whom the player points at, of who has something
/// for him, of the party, of traders, or else the nearest to the pointer. None looks out from behind somebody, but whoever is looked for or
/// has something for the player stands before all others.
/// </summary>
sealed class CrowdNames
{
    /// <summary>Farther from its owner it would seem to be somebody else's.</summary>
    const float MostAside = 26;

    /// <summary>Used again in every frame: first those that stay, then those that are still to be looked at, in their order.</summary>
    readonly List<RegionPerson> named = [];

    /// <param name="sought">Nobody hides his name.</param>
    public void Arrange(List<RegionPerson> standing, RegionPerson? sought, Vector2 pointer)
    {
        named.Clear();
        foreach (var person in standing)
            if (person.IsNameWanted)
            {
                person.RankName(pointer);
                int place = named.Count;
                while (place > 0 && named[place - 1].NameRank > person.NameRank)
                    place--;
                named.Insert(place, person);
            }
        int staying = 0;
        for (int i = 0; i < named.Count; i++)
        {
            bool isFree = FindRoom(named[i], staying);
            for (int other = 0; other < standing.Count && isFree && named[i] != sought && !named[i].IsAsker; other++)
                isFree = !standing[other].HidesName(named[i]);
            named[i].FadeName(isFree);
            if (isFree)
                named[staying++] = named[i];
        }
    }

    bool FindRoom(RegionPerson person, int staying)
    {
        person.NameAside = 0;
        if (FindUnder(person, staying) is not { } neighbour)
            return true;
        person.SlideNameFrom(neighbour);
        return MathF.Abs(person.NameAside) <= MostAside && FindUnder(person, staying) is null;
    }

    RegionPerson? FindUnder(RegionPerson person, int staying)
    {
        for (int other = 0; other < staying; other++)
            if (person.IsNameOver(named[other]))
                return named[other];
        return null;
    }
}
