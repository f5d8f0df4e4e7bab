using System.Text;

namespace Engine.Tests.Assets;

/// Documents that a test defines itself, by path without file ending.
internal sealed class TextFiles(params (string Path, string Text)[] documents) : IFileSource
{
    public Stream? Open(string path) =>
        Array.Find(documents, one => one.Path + ".json" == path).Text is { } text ? new MemoryStream(Encoding.UTF8.GetBytes(text)) : null;

    public IEnumerable<string> List(string folder) =>
        documents.Select(one => one.Path + ".json").Where(path => path.StartsWith(folder)).Order(StringComparer.Ordinal);
}
