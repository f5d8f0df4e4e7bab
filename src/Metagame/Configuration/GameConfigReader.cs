using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Configuration;

/// One file of the configuration. It remembers which ids it named, and where.
internal sealed class GameConfigReader(string file, string text) : JsonTextReader(new StringReader(text))
{
    public string File => file;
    public List<(EntityId<string> Id, int Line)> Ids { get; } = [];

    public void Note(EntityId<string> id) => Ids.Add((id, LineNumber));
}
