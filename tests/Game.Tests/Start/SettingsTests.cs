namespace Korrin.Tests.Start;

public sealed class SettingsTests
{
    [Fact]
    public void What_the_player_has_set_is_so_the_next_time()
    {
        var values = new MemoryValues();
        using (var game = new RunningGame(values).UntilLogin())
        {
            game.Services.Get<HeroesTeamManager>().IsEnabled = game.Services.Get<IAutoBattleManager>().IsEnabled = true;
            game.Services.Get<IMusicManager>().Enabled = HapticPlayback.Enabled = false;
            game.Services.Get<IDevelopmentSettings>().CameraSensitivity = 1.7f;
            game.Services.Get<LanguageController>().SetLanguage("fr");
            game.Update(2);
        }
        using var next = new RunningGame(values).UntilLogin();
        Assert.True(next.Services.Get<HeroesTeamManager>().IsEnabled);
        Assert.True(next.Services.Get<IAutoBattleManager>().IsEnabled);
        Assert.False(next.Services.Get<IMusicManager>().Enabled);
        Assert.False(HapticPlayback.Enabled);
        Assert.Equal(1.7f, next.Services.Get<IDevelopmentSettings>().CameraSensitivity);
        Assert.Equal("fr", Texts.Language);
        next.Services.Get<IDevelopmentSettings>().CameraSensitivity = 0; // as older versions let them
        Assert.True(next.Services.Get<IDevelopmentSettings>().CameraSensitivity > 0);
        Assert.NoErrors(next.Errors);
    }
}
