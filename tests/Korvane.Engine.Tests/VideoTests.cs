/*
 * Checks the life of a VideoPlayer: its clip builds a small scene when prepared, is held at its
 * start, played to its end and removed with the player.
 */
using Korvane.Engine.Rendering;
using Korvane.Engine.Video;

namespace Korvane.Engine.Tests;

public class VideoTests : EngineTest
{
    [Fact]
    public void A_prepared_film_waits_on_its_first_picture_plays_to_its_end_and_leaves_with_its_player()
    {
        SceneObject? actor = null;
        var player = new SceneObject().Add(new VideoPlayer(new(64, 64)));
        player.Clip = new(2, action =>
        {
            // The pairs are time and height: from 1 at the start to 5 at time 2. The callback also
            // hands out the actor, which stays null until the clip is built.
            action.MoveY(actor = new(), (0, 1), (2, 5));
            return new SceneObject().With(new Camera()).Holding(actor);
        });

        player.Prepare();
        Step(30);
        Assert.Equal((2, 1), (player.Length, actor?.LocalPosition.Y));
        Assert.Same(player.TargetTexture, actor?.FindInParents<Camera>()?.Target);
        // The film's camera draws into the player's texture and must not become the main camera.
        Assert.Null(Camera.Main);

        player.Play();
        Step(130);
        Assert.Equal((false, 5), (player.IsPlaying, actor?.LocalPosition.Y));

        player.Owner.Active = false;
        Assert.False(actor.Exists());
    }
}
