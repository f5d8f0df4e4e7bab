using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class EarlyGadgetTests : IDisposable
{
    private static readonly GadgetId Shield = new("StationShield");
    private static readonly GadgetId Cousins = new("BiscuitsCousins");

    /// The player wins the gadget while its hero is lent, and wants to equip it at once.
    [Fact]
    public void A_gadget_does_not_go_to_a_hero_who_is_only_lent()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var content = game.Services.Get<IContentService>();
        content.ApplyContent([new TemporaryCharacterContent(new("HackerGirl"), 1), new GadgetContent(Cousins, false)]);
        game.Services.Get<IGadgetService>().ForceEquipGadget(Cousins);
        Assert.Contains(Cousins, game.State.CharacterSet.WaitingGadgets);
    }

    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    /// One gadget comes with a mission, the other with a page of the logbook that is reached early.
    [Theory, InlineData(false), InlineData(true)]
    public void A_gadget_waits_for_its_hero_also_where_an_older_version_has_lost_it(bool wasLost)
    {
        using (var game = new RunningGame(new FileValues(_file)) { Mission = "ThePilot" }.UntilPlay())
        {
            Assert.IsType<GadgetContent>(game.Services.Get<IBattlePassSequenceService>().CollectReward(BattlePassSequenceId.Free, 14));
            if (wasLost)
                game.State.CharacterSet.WaitingGadgets.Clear();
            game.Services.Get<IGameStateStorage>().Save();
            game.Update(2);
        }

        using var later = new RunningGame(new FileValues(_file)).UntilPlay();
        var content = later.Services.Get<IContentService>();
        foreach (var (hero, gadget) in new[] { ("Vuvivor", Shield), ("HackerGirl", Cousins) })
        {
            Assert.True(content.HasUniqueContent(new GadgetContent(gadget, false)));
            content.ApplyContent([new CharacterContent(new(hero), 1)]);
            var own = later.Services.Get<ICharacterProvider>().Get(new CharacterId(hero)).GadgetSet;
            Assert.True(own.IsGadgetEquipped(gadget), $"{hero} comes without {gadget}.");
            Assert.True(content.HasUniqueContent(new GadgetContent(gadget, false)));
        }
        Assert.Empty(later.State.CharacterSet.WaitingGadgets);
        Assert.NoErrors(later.Errors);
    }
}
