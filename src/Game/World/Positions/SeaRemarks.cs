using Korrin.UI;

namespace Korrin.World;

/// What Otti says on the radio to a hero who was in the sea or is at the end of the world.
public sealed class SeaRemarks(ISignalObserver signals)
{
    private const float RadioSeconds = 6;

    /// From one remark to the same one again.
    private const float SilenceSeconds = 240;
    private static readonly LocalizationId Otti = new("radio/Otti");
    private static readonly LocalizationId SeaRemark = new("say/OttiSea");
    private static readonly LocalizationId HarbourRemark = new("say/OttiSeaRuror");
    private static readonly LocalizationId EndRemark = new("say/OttiEnd");

    /// The id of a hero who came out of the harbour himself and gets a remark of his own.
    private const string FromTheHarbour = "Ruror";

    private readonly Dictionary<LocalizationId, double> _saidUntil = [];

    public void TellOfEnd() => Say(EndRemark);

    public void TellOfSea(IUnit hero) => Say(hero.Stats.Preset.Id == FromTheHarbour ? HarbourRemark : SeaRemark);

    private void Say(LocalizationId remark)
    {
        if (Clock.Now < _saidUntil.GetValueOrDefault(remark))
            return;
        _saidUntil[remark] = Clock.Now + SilenceSeconds;
        signals.Fire(new WalkieTalkieMessageSignal(Otti, remark, RadioSeconds));
    }
}
