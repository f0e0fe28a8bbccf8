namespace Brimoth;

/// <summary>The records of one account by family. A family is the answer record of the call that loads it.</summary>
public interface IAccountRecords
{
    /// <summary>Empty when there are none.</summary>
    T Get<T>() where T : class, new();
}
