namespace Korrin.UI.ViewMediators;

/// One part of the heroes' window. It comes and goes with the window.
public interface IHeroesScreenPart : IViewMediator;
