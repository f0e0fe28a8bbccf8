namespace Brimoth.GameServer;

/// <summary>The short offers that run for an account.</summary>
public sealed class InstantOffers
{
    public List<InstantShop> _list = [];
}
