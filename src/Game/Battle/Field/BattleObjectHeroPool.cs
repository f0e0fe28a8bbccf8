namespace Brimoth;

/// <summary>Pools units by character, so that a reused one already has its figure. The caller initialises it.</summary>
public sealed class BattleObjectHeroPool
{
    private readonly NodePool<int> _heroPool = new();
    private readonly NodePool<int> _heroSkillPool = new();
    private Node _prefabHero = null!;
    private Node _summonRoot = null!;

    public void Init(Node summonRoot)
    {
        _prefabHero = BattlePrefab.Get("Prefab_BattleObjectHero");
        _summonRoot = summonRoot;
    }

    public BattleObjectHero FindPool(int designId) => Find(_heroPool, designId);

    public BattleObjectHero FindUserSkillPool(int designId) => Find(_heroSkillPool, designId);

    private BattleObjectHero Find(NodePool<int> pool, int designId) =>
        (pool.FindFree(designId) ?? pool.Add(designId, _summonRoot.AddChild(_prefabHero))).GetOrAdd<BattleObjectHero>();
}
