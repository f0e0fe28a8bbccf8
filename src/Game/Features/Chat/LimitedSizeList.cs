/*
 * Holds its limit only through Push; the inherited LinkedList methods add entries without dropping
 * the oldest.
 */
namespace Brimoth;

/// <summary>Keeps the newest entries, oldest first.</summary>
public sealed class LimitedSizeList<T>(int maxSize) : LinkedList<T>
{
    private readonly int _maxSize = maxSize;

    public void Push(T entry)
    {
        AddLast(entry);
        if (Count > _maxSize)
        {
            RemoveFirst();
        }
    }
}
