using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// The documents of a file source, by their paths without file ending.
internal sealed class DocumentFiles(IFileSource? files)
{
    private const string Ending = ".json";
    private static readonly JsonLoadSettings Strict = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    private readonly DocumentsAhead? _ahead = DocumentsAhead.Of(files);
    private IReadOnlyList<DocumentHead>? _heads;

    /// Kind and id of every document, in order of their paths.
    public IReadOnlyList<DocumentHead> Heads => _heads ??= _ahead?.Heads ?? [.. In("").Select(ReadHead)];

    /// Releases the documents that were read ahead. From now on each is read when it is needed.
    public void ForgetAhead() => _ahead?.Forget();

    /// The paths of all documents below a folder, in order.
    public IEnumerable<string> In(string folder) =>
        (files?.List(folder) ?? []).Where(file => file.EndsWith(Ending)).Select(file => file[..^Ending.Length]);

    public IEnumerable<string> Missing => files?.Missing ?? [];

    public Stream? Open(string file) => files?.Open(file);

    public JObject? Read(string path)
    {
        if (_ahead?.Take(path) is { } ready)
            return ready;
        using var stream = Open(path + Ending);
        if (stream is null)
            return null;
        using var reader = NewReader(stream);
        return At(
            path,
            () =>
            {
                var document = JObject.Load(reader, Strict);
                return reader.Read()
                    ? throw new JsonReaderException(
                        "There is something after the end.",
                        reader.Path,
                        reader.LineNumber,
                        reader.LinePosition,
                        null
                    )
                    : document;
            }
        );
    }

    /// Reads only the outermost members.
    public DocumentHead ReadHead(string path)
    {
        using var reader = NewReader(Open(path + Ending)!);
        var head = new DocumentHead(path);
        try
        {
            while (reader.Read() && reader.TokenType == JsonToken.Comment) { }
            while (reader.Read() && reader.TokenType is JsonToken.PropertyName or JsonToken.Comment)
            {
                if (reader.TokenType == JsonToken.Comment)
                    continue;
                var name = (string)reader.Value!;
                reader.Read();
                if (name == DocumentReader.TypeMember)
                    head = head with { TypeName = reader.Value as string };
                else if (name == "id")
                    head = head with { Id = reader.Value as string };
                else if (name is "components" or "children" or "template")
                    head = head with { IsTemplate = true };
                reader.Skip();
            }
        }
        catch (JsonReaderException)
        {
            // A faulty document is ignored here. Loading it reports the fault.
        }
        return head;
    }

    private static JsonTextReader NewReader(Stream stream) =>
        new(new StreamReader(stream)) { DateParseHandling = DateParseHandling.None, MaxDepth = 256 };

    private static T At<T>(string path, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (JsonReaderException error)
        {
            var end = error.Message.IndexOf(" Path '", StringComparison.Ordinal);
            throw new AssetException(path, $"line {error.LineNumber}", end > 0 ? error.Message[..end] : error.Message);
        }
    }
}
