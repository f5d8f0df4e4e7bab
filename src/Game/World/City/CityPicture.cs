using Art.City;
using Korrin.Visuals;

namespace Korrin.World;

/// Shows the city. Without a graphics device it stays away.
public sealed class CityPicture : SceneComponent, ISceneContent
{
    private static readonly Lock Gate = new();
    private static readonly CacheFolder Folder = new("city");
    private static Task<Scenery>? _city;

    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Lets the city grow in the background, so that it is there when the scene is, as fine as this device can ever show it.
    public static Task<Scenery> Prepare(bool hasCard = true)
    {
        lock (Gate)
            return _city ??= Task.Run(() => (hasCard ? null : Recall()) ?? CityModel.Build(isPlain: !hasCard).ToScenery());
    }

    /// Keeps the picture for computers without a graphics card, unless it is kept already.
    public static void MakeAhead()
    {
        if (Folder.Find(CityFile.Mark) is not null)
            return;
        var city = CityModel.Build(isPlain: true).ToScenery();
        using var store = city.Store;
        var kept = new MemoryStream();
        CityFile.Write(kept, city);
        Folder.Keep(CityFile.Mark, kept.GetBuffer().AsSpan(0, (int)kept.Length));
    }

    /// The kept picture; none when it was never kept.
    private static Scenery? Recall()
    {
        if (Folder.Find(CityFile.Mark) is not { } file)
            return null;
        try
        {
            using var stream = File.OpenRead(file);
            return CityFile.Read(stream);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    protected override void OnCreated()
    {
        if (Device.GraphicsApi.Length > 0)
            Ready = Show();
    }

    private async Task Show() => Add(new SceneryRenderer { Scenery = await Prepare(Device.HasGraphicsCard) });
}
