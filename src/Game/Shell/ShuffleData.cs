using System.Runtime.InteropServices;

namespace Brimoth;

/// <summary>Shuffles with the game's seedable generator.</summary>
public static class ShuffleData
{
    /// <summary>Every order is equally likely.</summary>
    public static void Shuffle<T>(List<T> list) => Util.Local.Shuffle(CollectionsMarshal.AsSpan(list));
}
