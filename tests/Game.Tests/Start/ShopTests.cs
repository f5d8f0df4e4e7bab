using Korrin.Ads;
using Korrin.Common.Metagame.Core;

namespace Korrin.Tests.Start;

public sealed class ShopTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilLogin();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EveryProductShowsWhatItCostsAndBrings()
    {
        var offers = _game.Services.Get<IOfferService>();
        Assert.All(
            _game.Services.Get<IShopService>().GetAllProducts(),
            product =>
            {
                Assert.NotNull(product.Price);
                Assert.NotNull(product.VisualInfo);
                Assert.NotEmpty(offers.GetContent(product.OfferId));
            }
        );
    }

    [Fact]
    public void WhatCanNotBePaidIsNotTaken()
    {
        var offers = _game.Services.Get<IOfferService>();
        var dear = _game
            .Services.Get<IShopService>()
            .GetAllProducts()
            .First(product => product.Price is ResourcePrice && !_game.Services.Get<IPriceService>().CanPayPrice(product.Price));
        Assert.Throws<InvalidOperationException>(() => offers.Buy(dear.OfferId));
        Assert.False(offers.IsApplied(dear.OfferId));
    }

    [Fact]
    public async Task CashIsAddedUpByWhyItCameAndWent()
    {
        _game.Services.Get<IContentService>().ApplyContent(new ResourceContent(new Cash(400)), new("Arena", ""));
        _game.Services.Get<IContentService>().ApplyContent(new ResourceContent(new Toxin(5)), new("Arena", ""));
        var payment = new PaymentMetaData(new("Pim"), new("Interaction", ""));
        await _game.Services.Get<IPaymentService>().TryPay(new ResourcePrice([new Cash(150)]), payment);
        await _game.Services.Get<IPaymentService>().TryPay(new ResourcePrice([new Cash(1_000_000)]), payment);
        var flow = _game.Services.Get<IResourceFlowMediator>().Cash;
        Assert.Equal((400, -150), (flow["Arena"], flow["Interaction"]));
    }

    [Fact]
    public void AnOfferIsRememberedByOccasion()
    {
        var offers = _game.Services.Get<IOfferService>();
        var offer = _game.Services.Get<IShopService>().GetAllProducts()[0].OfferId;
        offers.LogShow(offer, OfferShowReason.MissionComplete);
        Assert.True(offers.WasShown(offer, OfferShowReason.MissionComplete));
        Assert.False(offers.WasShown(offer, OfferShowReason.Startup));
    }
}
