/*
 * Tests how objects and files are loaded and reused: pools by path, the keyed pool with Awake and
 * Sleep, loading in advance, and reading packaged files. Most tests use a bare object registered
 * under the path in Crate, so that they do not depend on real content. Failures are checked
 * through the errors the game has logged as well as through the null results.
 */
namespace Korvane.Tests.Core;

public sealed class ResourceTests : CoreTest
{
    private const string Crate = "Tests/Crate";

    /// <summary>
    /// Runs after the base constructor has launched the game, so the path is known before the test
    /// body begins.
    /// </summary>
    public ResourceTests() => Assets.Library.AddTemplate(Crate, () => new SceneObject());

    [Fact]
    public void A_pool_grows_by_whole_counts_and_takes_back_only_its_own()
    {
        var pool = ResourceManager.PoolOf(Crate);
        pool.FillIfNeed(6);
        pool.FillIfNeed(7);
        // Filling tops up to the number asked for: seven in all, not thirteen.
        Assert.Equal(7, pool.Count);

        var (crate, stranger) = (pool.Pop()!, ResourceManager.PoolOf(ResourcesList.UiFlyingObjectPrefab).Pop()!);
        pool.Push(crate);
        pool.Push(crate);
        pool.Push(stranger);
        // One object was taken and came back, so there are seven again. The second push of it
        // changes nothing, and the one from another pool is neither stored nor switched off.
        Assert.Equal((7, false, true), (pool.Count, crate.Active, stranger.Active));

        crate.Destroy();
        // Destroying an object while it lies in the pool takes it out of the count, so that it
        // cannot be handed out later.
        Assert.Equal(6, pool.Count);
        pool.Clear();
        // Even an emptied pool hands out an object, and that object still leads back to its pool.
        Assert.Same(pool, ResourceManager.GetGameObjectPool(pool.Pop()));
    }

    [Fact]
    public void An_instance_is_taken_as_it_was_built_whatever_its_last_user_left()
    {
        var pool = ResourceManager.PoolOf(ResourcesList.UiCommonItemReward);
        var card = pool.Take<ItemLayout>(parent: null);
        var built = State();

        card.Button.Enabled = card.Button.Interactable = false;
        card.TooltipButton.Owner.Active = !card.TooltipButton.Owner.Active;
        card.CanvasGroup.Alpha = card.Icons[0].Alpha = 0.5f;
        // Sets rotation and scale at once, both to 2 on each axis.
        card.Icons[0].Owner.LocalEulerAngles = card.Owner.LocalScale = new(2);
        pool.Push(card.Owner);

        Assert.Same(card, pool.Take<ItemLayout>(parent: null));
        Assert.Equal(built, State());

        // Reads the card anew at each call, so the two lists show it before its use and after it
        // was taken again.
        object[] State() =>
        [
            card.Button.Enabled, card.Button.Interactable, card.TooltipButton.Owner.Active, card.CanvasGroup.Alpha,
            card.Icons[0].Color, card.Icons[0].Owner.LocalRotation, card.Owner.LocalScale,
        ];
    }

    [Fact]
    public void The_keyed_pool_wakes_what_it_put_to_sleep()
    {
        var pool = new GameObjectPool();
        var crate = pool.Awake(Crate)!;
        pool.Sleep(crate);
        Assert.True(pool.CheckInPool(Crate) && !crate.Active);
        Assert.Same(crate, pool.Awake(Crate));

        pool.Sleep(crate);
        pool.ClearAllGameObjects();
        // Clearing destroys the sleeping objects and does not merely forget them.
        Assert.True(crate.IsDestroyed);
    }

    [Fact]
    public void Loads_of_one_path_store_it_once_and_only_an_untyped_miss_is_silent()
    {
        Game.ExpectError("ResourceManager.Load");
        // The background load is started first and still has work left when the direct load asks
        // for the same path, twice. One stored object shows that neither adds a duplicate.
        Job.Start(ResourceManager.LoadAsync([Crate, "Tests/Late"]));
        ResourceManager.Load([Crate, Crate, "Tests/Silent", ""]);
        ResourceManager.Load<Sprite>("Tests/Typed");
        Game.Step(3);

        Assert.Equal(1, ResourceManager.GameObjects[Crate].Count);
        // "Tests/Silent" leaves no entry, whereas the empty path, the typed miss and the
        // background miss do. The last comes at the end because it is reported only as frames
        // pass.
        Assert.Equal(
            [
                "ResourceManager.Load: incorrect path",
                "ResourceManager.Load: can't load asset Tests/Typed",
                "ResourceManager.LoadAsync: can't load asset Tests/Late",
            ],
            Game.LoggedErrors.TakeLast(3));
    }

    [Fact]
    public void A_packaged_file_that_is_missing_or_outside_the_content_reads_as_none()
    {
        Game.ExpectError("LoadFileDataSync");
        // The test assembly is a file that does exist, so a null shows that the place was refused
        // and not that the file was missing.
        var outside = typeof(ResourceTests).Assembly.Location;
        string[] names = ["missing.json", outside, $"../{Path.GetFileName(outside)}"];

        Assert.NotNull(ResourceManager.GetStreamingAssetsRoutingData());
        Assert.All(names, name => Assert.Null(ResourceManager.GetStreamingAssetsFileData(name)));
        Assert.Null(ResourceManager.LoadFileDataSync($"file://{outside}"));
        Game.Step();
        // Three names and the direct call, one error each.
        Assert.Equal(4, Game.LoggedErrors.Count(error => error.Contains("LoadFileDataSync")));
    }
}
