/*
 * Add updates the count, mean, squared deviations, sum and extremes one sample at a time, and
 * Variance and StdDev are computed from these on reading. Init also forgets the first timestamp,
 * which Clear keeps.
 */
namespace Brimoth;

/// <summary>Running statistics of a stream of numbers; no sample is kept.</summary>
public sealed class StatisticsData
{
    private const long MaxCount = long.MaxValue - 10000;

    private long firstAddedTimestampInSec;
    private long count;
    private double mean;
    private double squaredDeviations;
    /// <summary>
    /// Starting at the opposite extremes lets the first sample replace both; Min and Max return
    /// these values while nothing has been added.
    /// </summary>
    private double min = double.MaxValue;
    private double max = double.MinValue;
    private double sum;

    public long Count => count;

    public double Mean => mean;

    public double Min => min;

    public double Max => max;

    public double Sum => sum;

    /// <summary>Unix time of the first sample after <see cref="Init"/>.</summary>
    public long FirstAddedTimestampInSec => firstAddedTimestampInSec;

    /// <summary>
    /// Divides by one less than the count, so fewer than two samples give 0.
    /// </summary>
    public double Variance => count >= 2 ? squaredDeviations / (count - 1) : 0;

    public double StdDev => Math.Sqrt(Variance);

    public StatisticsData Init()
    {
        firstAddedTimestampInSec = 0;
        Clear();
        return this;
    }

    public void Clear()
    {
        count = 0;
        mean = 0;
        squaredDeviations = 0;
        sum = 0;
        (min, max) = (double.MaxValue, double.MinValue);
    }

    /// <summary>With <paramref name="addToCount"/> the sample is also its own weight.</summary>
    public void Add(double value, bool addToCount = false)
    {
        if (count > MaxCount || sum > double.MaxValue)
        {
            // A zero count makes the step below restart mean, deviations and sum from this sample;
            // min and max carry on.
            count = 0;
        }

        if (firstAddedTimestampInSec == 0)
        {
            firstAddedTimestampInSec = new DateTimeOffset(Util.UtcNow()).ToUnixTimeSeconds();
        }

        if (count == 0)
        {
            (mean, squaredDeviations, sum) = (value, 0, 0);
        }

        count += addToCount ? Num.ToLong(Math.Round(value)) : 1;
        // A weighted sample that rounds to 0 can leave the count at 0, which must not divide.
        if (count != 0)
        {
            var old = mean;
            mean += (value - old) / count;
            // Needs the mean from before and after the step: 2 then 4 moves it from 2 to 3 and
            // adds 2 * 1 = 2.
            squaredDeviations += (value - old) * (value - mean);
        }

        sum += value;
        min = Math.Min(min, value);
        max = Math.Max(max, value);
    }
}
