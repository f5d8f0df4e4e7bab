using Korrin.World;

namespace Korrin.Scenarios;

/// Checks the names in a situation before the game is loaded, so that a wrong one does not cost a whole start. Only the documents are
/// read for it.
public static class SituationNames
{
    private const string Missions = "Missions";

    public static void Check(Situation situation)
    {
        if (situation.At != "")
            CheckPlace(situation.At);
        Check("hero", situation.Hero, "Configuration/Heroes");
        Check("story mission", situation.Mission, $"{Missions}/Main");
        Check("mount", situation.Mount, "Mounts");
        Check("fight, job or favour", FullName(situation.Scuffle), Missions);
        foreach (var foe in situation.Foes)
            if (Assets.Find<UnitPreset>(foe.Split('+')[0]) is null)
                throw new UnknownNameException("unit", foe.Split('+')[0], NamesBelow("Units/Enemies").Where(name => !name.Contains('/')));
        foreach (var friend in situation.Friends)
            Check("companion", friend, "Units/Companions");
        foreach (var skill in situation.Skills)
            Check("skill", skill, "Skills");
        foreach (var puzzle in situation.Solved)
            CheckMention("puzzle", puzzle, NamesBelow("World/Puzzles"));
        foreach (var thing in situation.Loot.Where(thing => !int.TryParse(thing, out _)))
            CheckMention("thing to find", thing, NamesBelow("Loot"));
        foreach (var gift in situation.Gifts.Where(gift => !int.TryParse(gift, out _)))
        foreach (var part in gift.Split('+').Where(part => part is not ("Lines" or "Pet") && !int.TryParse(part, out _)))
            CheckMention("gift", part, []);
    }

    /// Accepts named places, places with metres, and things that stand in the city.
    public static void CheckPlace(string place)
    {
        if (!place.Contains(',') && Places.Find(new(place.Split('+')[0])) is null)
            CheckMention("place", place, Places.Names);
    }

    private static string? FullName(string? scuffle) =>
        scuffle?.Split('+')[0] is { } name && !name.Contains('/') ? $"Encounters/{name}" : scuffle?.Split('+')[0];

    /// For names of documents below a folder. Null is accepted.
    public static void Check(string kind, string? name, string folder)
    {
        if (name is not null && !NamesBelow(folder).Contains(name))
            throw new UnknownNameException(kind, name, NamesBelow(folder));
    }

    /// For names that have no list until the city is loaded: at least one document must have the name.
    private static void CheckMention(string kind, string name, IEnumerable<string> known)
    {
        if (!Assets.List("").Any(path => Path.GetFileName(path) == name || Assets.ReadText($"{path}.json").Contains($"\"{name}\"")))
            throw new UnknownNameException(kind, name, known);
    }

    private static IEnumerable<string> NamesBelow(string folder) => Assets.List(folder).Select(path => path[(folder.Length + 1)..]);
}
