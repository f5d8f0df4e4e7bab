namespace Engine.Tests;

public class ServiceTests
{
    [Fact]
    public async Task Everything_outside_answers_at_once()
    {
        var player = new ScriptedInput();
        using var engine = new EngineHost(new() { IsVirtual = true, Input = player });
        var lines = new List<string>();
        engine.Log.Written += line => lines.Add(line.Message);
        var outside = Current.Outside;

        Assert.Equal(
            (AdAnswer.Watched, AdAnswer.Disabled),
            (await outside.Ads.Show(AdKind.Rewarded, "chest", new()), await outside.Ads.Show(AdKind.Interstitial, "end", new()))
        );
        Assert.True(await outside.Remote.Fetch(TimeSpan.Zero));
        Assert.Null(outside.Remote.Find("config"));
        outside.Analytics.Send("Jump", new Dictionary<string, object?> { ["Height"] = 3 });
        Assert.Contains("Jump Height: 3", lines);
        outside.Haptics.Pulse(1, 0.25f, 0.1f);
        Assert.Equal(0.75f, player.Trembling);
    }

    [Fact]
    public void Events_are_written_line_by_line_and_a_broken_disk_stops_nothing()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        var folder = Directory.CreateTempSubdirectory().FullName;
        var file = Path.Combine(folder, "events");
        var events = new EventFile(file);
        events.Send("Start", new Dictionary<string, object?>());
        events.Send("Jump", new Dictionary<string, object?> { ["Height"] = 3 });
        Assert.Matches(@"\d\d:\d\d:\d\d +Jump +Height 3$", File.ReadAllLines(file)[1]);
        new EventFile(folder).Send("Start", new Dictionary<string, object?>());
        Directory.Delete(folder, recursive: true);
    }
}
