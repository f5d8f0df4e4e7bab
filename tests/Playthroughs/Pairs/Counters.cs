using Korrin.UI;
using R3;

namespace Korrin.Playthroughs.Pairs;

/// Presses the buttons in the windows in which things are won, learnt, bought and put on.
internal static class Counters
{
    private const float Press = 2;

    public static void GiveCake(this Evening play, string hero) =>
        play.WithHero(hero, heroes => heroes.PreviewCharacterViewModel.Boost.Execute());

    public static void Learn(this Evening play, string hero, string skill) =>
        play.WithHero(hero, heroes => heroes.CharacterSkillTreeViewModel.SkillDetailsViewModel.TryObtainForPrice.Execute(skill));

    public static void PutOn(this Evening play, string hero, string outfit) =>
        play.WithHero(
            hero,
            heroes =>
            {
                var cell = heroes.SkinsSelectViewModel.Skins.First(cell => cell.SkinId.Value == outfit);
                cell.TryGetSkin.Execute(cell);
            }
        );

    public static void TakeAlong(this Evening play, string hero, string gadget) =>
        play.WithHero(hero, heroes => heroes.GadgetSelectViewModel.GadgetDetailsViewModel.Equip.Execute(gadget));

    public static void Buy(this Evening play, string counter, string ware)
    {
        play.Use(counter);
        play.Wait(Press);
        var goods = play.Get<IWindowProvider>().GetPopup<SimpleShopPopupViewModel>(asSingle: true);
        for (var i = 0; i < 10 && goods.Title.Value != ware; i++)
            goods.SelectNext.Execute();
        Assert.Equal(ware, goods.Title.Value);
        while (goods.ButtonState.Value is SimpleShopActionButtonState.Buy or SimpleShopActionButtonState.Equip)
        {
            goods.ExecuteAction.Execute();
            play.Wait(Press);
        }
        play.ComeToRest();
    }

    public static void TurnPage(this Evening play, int page)
    {
        play.Get<IWindowProvider>().GetScreen<BattleScreenViewModel>().OpenBattlePass.Execute();
        play.Wait(Press);
        play.Get<IWindowProvider>().GetScreen<BattlePassScreenModel>().TopElements[page - 1].ObtainReward.Execute();
        play.Wait(Press);
        play.ComeToRest();
    }

    public static void TakeGift(this Evening play)
    {
        play.Get<IWindowProvider>().GetScreen<BattleScreenViewModel>().DailyRewardViewModel.Click.Execute();
        play.Wait(Press);
        play.Get<IWindowProvider>().GetPopup<DailyRewardsPopupViewModel>(asSingle: true).ClaimReward.Execute();
        play.Wait(Press);
        play.ComeToRest();
    }

    private static void WithHero(this Evening play, string hero, Action<HeroesScreenViewModel> press)
    {
        play.Open("OpenHeroes");
        var heroes = play.Get<IWindowModelsFactory>().Build<HeroesScreenViewModel>(asSingle: true);
        heroes.CharacterSelectViewModel.Characters.First(card => card.CharacterId.Value == hero).Select.Execute(hero);
        play.Wait(0.5f);
        press(heroes);
        play.Wait(Press);
        play.ComeToRest();
    }
}
