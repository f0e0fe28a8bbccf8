namespace Brimoth;

/// <summary>
/// A data table: a class named Design plus the table's name, read once and then never changed, so that every thread
/// may read it. Game and server share the classes.
/// </summary>
public abstract class TableBase
{
    /// <summary>True: the registry drops the table once all tables are loaded.</summary>
    public virtual bool IsReleasedAfterParsing => false;

    /// <summary>Reads all rows of the document.</summary>
    public abstract void LoadXml(RowReader rows);

    /// <summary>Builds the indexes and whatever else follows from the rows alone.</summary>
    public virtual void CalcData() { }

    /// <summary>Runs when every table has run <see cref="CalcData"/>: what follows from other tables too.</summary>
    public virtual void GlobalCalcData() { }
}
