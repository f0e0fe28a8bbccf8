using System.IO.Hashing;
using System.Text;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCaseOrderer("Brimoth.Game.Tests.Shards", "Brimoth.Game.Tests")]

namespace Brimoth.Game.Tests;

/// <summary>
/// A process holds one game at a time, so the command "test" shares the tests out among processes: with TEST_SHARD=2/4 this one runs
/// the second quarter.
/// </summary>
public sealed class Shards : ITestCaseOrderer
{
    /// <summary>Before the first test, so that none has changed a static yet.</summary>
    public Shards() => Statics.Restore();

    public IEnumerable<TTestCase> OrderTestCases<TTestCase>(IEnumerable<TTestCase> testCases) where TTestCase : ITestCase =>
        Environment.GetEnvironmentVariable("TEST_SHARD")?.Split('/').Select(uint.Parse).ToArray() is [var shard, var count]
            ? testCases.Where(test => Hash(test) % count == shard - 1).OrderBy(Hash)
            : testCases.OrderBy(Hash);

    /// <summary>A stable hash: string.GetHashCode differs between processes.</summary>
    private static uint Hash<TTestCase>(TTestCase test) where TTestCase : ITestCase => Crc32.HashToUInt32(Encoding.UTF8.GetBytes(test.UniqueID));
}
