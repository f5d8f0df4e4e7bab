/*
 * Registers the content claimers, and around them the view models, notifications and controllers
 * that go with given content. The sequence of the claimers is behaviour, not style: moving a line
 * changes who is asked first. CashClaimer, for example, has its turn before CashAndMoreClaimer.
 */
namespace Korrin.UI;

/// Binds the windows that show what the player was given. Claimers are asked in this order.
public static class ContentClaimingBindingUtility
{
    public static void BindContentClaiming(Container container)
    {
        container.Bind<ContentItemViewModelFactory>();
        container.Bind<CharacterObtainedScreenConfiguration>();
        container.Bind<CharacterSkinNotificationService>();
        container.Bind<CharacterSkinUnlockNotificationService>();
        // The row of claimers begins here and ends with GadgetContentClaimer; a new one belongs at
        // the place where its turn should come.
        container.Bind<ResourceContentClaimer>();
        container.Bind<RewardWords>();
        container.Bind<ResourceGift>();
        container.Bind<CashClaimer>();
        container.Bind<TrustAndSaltClaimer>();
        container.Bind<CashAndMoreClaimer>();
        container.Bind<HealClaimer>();
        container.Bind<EmptyClaimer>();
        container.Bind<CharacterSkinContentClaimer>();
        container.Bind<CharacterContentClaimer>();
        container.Bind<SkillContentClaimer>();
        container.Bind<GadgetContentClaimer>();
        container.Bind<ContentClaimController>();
        container.Bind<CharacterUpgradeService>();
        container.Bind<TrustController>();
        container.Bind<NotificationsService>();
        container.Bind<NotificationsController>();
    }
}
