using System.Text.RegularExpressions;

/// The game's code is divided into rooms, and each may use only the rooms before it. So a reader of one room needs no later one to
/// understand it.
public sealed partial class RoomsTests
{
    private static readonly string[] Rooms = ["Basis", "Looks", "Interface", "Fighting", "World", "Missions", "Play", "Debug", "Start"];

    /// The allowed exceptions: a file, the later type that it names, and the reason.
    private static readonly HashSet<(string File, string Type)> Allowed = [];

    [Fact]
    public void A_room_knows_only_those_before_it()
    {
        var sources = Path.Combine(FindRoot(), "src", "Game");
        var files = Rooms
            .SelectMany(
                (name, room) =>
                    Directory
                        .EnumerateFiles(Path.Combine(sources, name), "*.cs", SearchOption.AllDirectories)
                        .Select(file => (Name: Path.GetRelativePath(sources, file), Room: room, Code: Strip(File.ReadAllText(file))))
            )
            .ToList();
        Assert.True(files.Count > 1000, "The sources were not found.");
        // If a name exists twice, the first room is used.
        var homes = files
            .SelectMany(file => Declared().Matches(file.Code).Select(type => (type.Groups[1].Value, file.Room)))
            .GroupBy(type => type.Value)
            .ToDictionary(types => types.Key, types => types.Min(type => type.Room));

        var ahead = new SortedSet<string>();
        foreach (var (name, room, code) in files)
        foreach (var word in Word().EnumerateMatches(code))
        {
            var type = code.Substring(word.Index, word.Length);
            if (
                homes.TryGetValue(type, out var home)
                && home > room
                && !IsMember(code, word.Index)
                && !IsOwnMember(code, type)
                && !Allowed.Contains((name, type))
            )
                ahead.Add($"{name} names {type} of {Rooms[home]}");
        }
        Assert.True(
            ahead.Count == 0,
            "Move the type, put an interface or a signal into an earlier room, or give the reason in the list above:\n"
                + string.Join("\n", ahead)
        );
    }

    private static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "Korrin.slnx")))
            folder = folder.Parent;
        return folder?.FullName ?? throw new DirectoryNotFoundException("There is no Korrin.slnx above the tests.");
    }

    private static string Strip(string code) => Members().Replace(Usings().Replace(Texts().Replace(code, "\"\""), ""), "$1{ }");

    /// Whether the name is that of a member or variable, because it follows a type.
    private static bool IsMember(string code, int index)
    {
        var before = code.AsSpan(0, index).TrimEnd();
        if (before.Length == 0 || before.Length == index)
            return false;
        if (before[^1] is '>' or ']' or '?')
            return !char.IsWhiteSpace(before[^2]) && before[^2] is not ('=' or '-');
        var start = before.Length;
        while (start > 0 && (char.IsLetterOrDigit(before[start - 1]) || before[start - 1] == '_'))
            start--;
        return start < before.Length && !Keywords.Contains(before[start..].ToString());
    }

    /// Whether the file has a member with the type's name that is not of that type.
    private static bool IsOwnMember(string code, string name) =>
        Regex
            .Matches(code, $@"(?<![\w.]){name}\b")
            .Any(use => IsMember(code, use.Index) && !Regex.IsMatch(code[Math.Max(0, use.Index - 60)..use.Index], $@"\b{name}[>?\]]*\s+$"));

    private static readonly HashSet<string> Keywords =
    [
        .. (
            "new return is as in out ref static readonly public private protected internal sealed abstract override virtual async await "
            + "case throw where typeof params this const not or and partial class struct record interface enum delegate event else required init yield default operator when"
        ).Split(' '),
    ];

    [GeneratedRegex("""\"\"\"[\s\S]*?\"\"\"|"(?:\\.|[^"\\\n])*"|//.*""")]
    private static partial Regex Texts();

    [GeneratedRegex(@"^\s*(?:global )?(?:using|namespace) [^;(]*;", RegexOptions.Multiline)]
    private static partial Regex Usings();

    [GeneratedRegex(@"(\benum \w+[^{]*)\{[^}]*\}")]
    private static partial Regex Members();

    [GeneratedRegex(
        @"^(?!file )(?:[a-z]+ )*(?:class|interface|struct|enum|record(?: struct| class)?|delegate [\w<>\[\],.? ]+?) ([A-Z]\w*)",
        RegexOptions.Multiline
    )]
    private static partial Regex Declared();

    /// A name that is not a member of something else, and is not being assigned or used as an argument's name.
    [GeneratedRegex(@"(?<![\w.])[A-Z]\w*\b(?!\s*=[^=>]|\s*:(?!:)\s*\w+\s*[,)])")]
    private static partial Regex Word();
}
