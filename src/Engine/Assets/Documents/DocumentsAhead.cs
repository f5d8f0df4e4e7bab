using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine.Scenes.Copying;
using Newtonsoft.Json.Linq;

namespace Engine.Assets.Documents;

/// Reads all documents in advance, on several cores. Meanwhile it also works out how their classes are created and filled, which is the
/// slowest part of a program's start.
internal sealed class DocumentsAhead
{
    /// Half of the cores: the other half is left to the window and to the code that uses the documents.
    private static readonly int Half = Math.Max(Environment.ProcessorCount / 2, 1);
    private static readonly ConditionalWeakTable<IFileSource, DocumentsAhead> Begun = [];

    private readonly ConcurrentDictionary<string, JObject> _documents = [];
    private readonly Task<DocumentHead[]> _heads;

    private DocumentsAhead(DocumentFiles files)
    {
        _heads = Task.Run(() => files.In("").AsParallel().AsOrdered().Select(path => Read(files, path)).ToArray());
        Done = Study(Task.Run(TypeNames.Prepare));
    }

    public static DocumentsAhead Begin(IFileSource files) => Begun.GetValue(files, static files => new(new(files)));

    public static DocumentsAhead? Of(IFileSource? files) => files is not null && Begun.TryGetValue(files, out var ahead) ? ahead : null;

    public Task Done { get; }
    public IReadOnlyList<DocumentHead> Heads => _heads.Result;

    /// Returns a document and removes it here. The caller may keep and change it: the next call reads the file again.
    public JObject? Take(string path) => _documents.TryRemove(path, out var document) ? document : null;

    public void Forget() => _documents.Clear();

    private DocumentHead Read(DocumentFiles files, string path)
    {
        try
        {
            var document = _documents[path] = files.Read(path)!;
            return DocumentHead.Of(path, document);
        }
        catch (AssetException)
        {
            return files.ReadHead(path); // the fault is reported when the document is loaded
        }
    }

    private async Task Study(Task names)
    {
        await _heads.ConfigureAwait(false);
        await names.ConfigureAwait(false);
        Parallel.ForEach(
            _documents.Values,
            new ParallelOptions { MaxDegreeOfParallelism = Half },
            static document => Study(document, typeof(object))
        );
    }

    /// Visits the same types and members as the later reading, without creating objects.
    private static void Study(JToken token, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (token is JArray list)
        {
            var item = Collections.IsList(type, out var known) ? known : typeof(object);
            foreach (var one in list)
                Study(one, item);
        }
        else if (token is JObject data)
        {
            if (data[DocumentReader.TypeMember] is JValue { Value: string name } && TypeNames.Find(name, type) is [var only])
                type = only;
            if (Collections.IsMap(type, out _, out var value))
                foreach (var property in data.Properties())
                    Study(property.Value, value);
            else
                Study(data, DataShape.Of(type), type);
        }
    }

    private static void Study(JObject data, DataShape shape, Type type)
    {
        if (typeof(SceneComponent).IsAssignableFrom(type))
            _ = (HooksOf.Class(type), CopyPlan.Of(type));
        foreach (var property in data.Properties())
        {
            var member = shape.Find(property.Name);
            member?.Prepare();
            Study(property.Value, member?.Type ?? shape.FindParameter(property.Name)?.ParameterType ?? typeof(object));
        }
    }
}
