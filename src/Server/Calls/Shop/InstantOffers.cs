namespace Brimoth.GameServer;

public sealed class InstantOffers
{
    public List<InstantShop> _list = [];
}
