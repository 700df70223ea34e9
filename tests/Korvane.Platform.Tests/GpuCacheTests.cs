/*
 * Checks that GpuCache does not keep its originals alive, and that Sweep frees the copies of
 * collected originals and those called idle, after which a living original gets a new copy.
 */
using System.Runtime.CompilerServices;
using Korvane.Platform.Graphics;

namespace Korvane.Platform.Tests;

public sealed class GpuCacheTests
{
    private readonly GpuCache<object, Copy> _cache = new(_ => new());

    [Fact]
    public void A_copy_is_freed_when_its_original_is_gone_or_it_is_idle_and_then_made_anew()
    {
        var original = new object();
        var (copy, orphan) = (_cache[original], CopyOfPassing());

        // Its later uses keep the original alive through this, while nothing holds the object made
        // in CopyOfPassing.
        GC.Collect();
        _cache.Sweep();
        Assert.Equal((false, true), (copy.IsFreed, orphan.IsFreed));
        Assert.Same(copy, _cache[original]);

        _cache.Sweep(isIdle: _ => true);
        Assert.True(copy.IsFreed);
        Assert.False(_cache[original].IsFreed);
    }

    // Apart, so that no register of the test still holds the original.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private Copy CopyOfPassing() => _cache[new()];

    private sealed class Copy : IDisposable
    {
        public bool IsFreed { get; private set; }

        public void Dispose() => IsFreed = true;
    }
}
