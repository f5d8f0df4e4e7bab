namespace Korrin.UI.ViewMediators;

/// One part of the heroes' window. It is enabled and disabled with the window.
public interface IHeroesScreenPart : IViewMediator;
