/*
 * Shows dialogue and video windows with small content written here and checks what stands on the
 * screen as time passes and the player taps. Dialogues are parsed and handed to the window
 * directly. Videos are posted as configuration first and then opened by their id. Each test ends
 * by checking that the window is gone, or that the tutorial has moved on without one.
 */
namespace Korvane.Tests.Tutorials;

public sealed class StoryWindowTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void A_dialogue_types_its_speeches_and_keeps_what_a_speech_does_not_name(int frameRate)
    {
        using var game = TestGame.AtBase(options: new() { FrameRate = frameRate });
        // The second speech gives the right side a blank avatar, and the third names nobody. What
        // the third leaves out must stay as the second had it.
        var dialogue = DialogueParameters.Parse(Parse($$"""
            { "id": "talk", "speeches": [
              { "phrase": "hint_0",
                "left_char": { "avatar": "{{ResourcesList.DialogueCharacterAvatar1}}", "name": "tutorial_harrow" } },
              { "phrase": "hint_1", "active_side": 1, "right_char": { "avatar": " ", "name": "tutorial_juno" } },
              { "phrase": "hint_2" } ] }
            """));
        var layout = WindowsService.Instance.ShowWindow<DialogueWindow>(WindowShowType.Default, dialogue).Layout;
        var (left, right) = (layout.LeftCharacter, layout.RightCharacter);

        // 7 frames at a rate of 30 and 14 at 60 are the same time. One letter appears each
        // thirtieth of a second, so just the seven of "Weapons" are there.
        game.Step(7 * frameRate / 30);
        Assert.Equal(("Weapons", true, false), (layout.Phrase.Text, layout.Sound.Active, layout.NextButton.Active));
        Assert.Equal((true, true, false), (left.NameRoot.Active, left.AvatarImage.Sprite is not null, right.Root.Active));

        // While a speech is being typed, a tap only completes it. The next tap goes on to the
        // following speech.
        game.Tap(layout.BackgroundButton);
        Assert.Equal(LocalizationService.StringWithKey("hint_0"), layout.Phrase.Text);
        Assert.Equal((false, true), (layout.Sound.Active, layout.NextButton.Active));

        // The same must hold for both speeches: the left side stays, dimmed and without its name,
        // and the right shows "Juno" but no picture, as its avatar is blank.
        for (var speech = 1; speech <= 2; speech++)
        {
            game.Tap(layout.BackgroundButton);
            game.WaitUntil(() => layout.NextButton.Active);
            Assert.Equal((true, false, 0.6f), (left.Root.Active, left.NameRoot.Active, left.AvatarImage.BlendOpacity));
            Assert.Equal((true, "Juno", false), (right.NameRoot.Active, right.NameText.Text, right.Avatar.Active));
        }

        game.Tap(layout.BackgroundButton);
        Assert.Null(game.Window);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{ "id": "silence", "speeches": [] }""")]
    public void A_dialogue_with_nothing_to_say_passes_its_step_once_and_leaves_nothing_behind(string? json)
    {
        using var game = TestGame.InTutorial();
        // The step is set directly, so the window alone has to move it on. Fly is the very next
        // step, and passing twice would overshoot it.
        TutorialService.Instance.Step = (int)Acts.FirstFlight.Dialogue;

        var dialogue = json is null ? null : DialogueParameters.Parse(Parse(json));
        WindowsService.Instance.ShowWindow<DialogueTutorialWindow>(WindowShowType.Default, dialogue);

        Assert.Equal((Acts.FirstFlight.Fly, null, false), (game.TutorialStep, game.Window, game.Shows<DialogueLayout>()));
    }

    /// <summary>
    /// The length is the number of seconds until the close button appears. An empty path and an
    /// unknown id have no film, so their windows can be closed at once.
    /// </summary>
    [Theory]
    [InlineData("scene", 6)]
    [InlineData("clip", 2)]
    [InlineData("blank", 0)]
    [InlineData("unknown", 0)]
    public void A_video_can_be_closed_once_it_has_played_and_leaves_no_film_behind(string id, float length)
    {
        using var game = TestGame.AtBase();
        game.ExpectError("no video \"unknown\"");
        // The clip brings a camera of its own, so a film that is left behind shows in the number
        // of cameras.
        Assets.Library.Add("Clips/short", () => new VideoClip(2, _ => new SceneObject().With(new Camera())));
        ConfigService.Instance.NotificationCenter.PostNotification(ConfigEvents.Video, JsonNode.Parse("""
            [{ "id": "scene", "type": "Animation", "path": "UIPrefabs/Tutorial/RocketFilm", "title": "tutorial_rocket_film" },
             { "id": "clip", "type": "Video", "path": "Clips/short", "title": "tutorial_rocket_film" },
             { "id": "blank", "type": "Video", "path": "", "title": "tutorial_rocket_film" }]
            """));
        // Taken before the window opens, as both are compared with what is there later.
        var (opened, cameras) = (Frame.Time, game.All<Camera>().Count);

        var layout = WindowsService.Instance.ShowWindow<VideoWindow>(WindowShowType.Default, id).Layout;
        game.WaitUntil(() => layout.CloseButton.Owner.Active);

        Assert.InRange(Frame.Time - opened, length, length + 0.2f);
        // A film goes on playing after the button has appeared, so closing has to remove it while
        // it runs.
        Assert.Equal(length > 0, game.All<VideoPlayer>().Exists(player => player.IsPlaying));
        game.Tap(layout.CloseButton);
        Assert.Equal((null, 0, cameras), (game.Window, layout.Animation.Children.Count, game.All<Camera>().Count));
    }

    private static JsonObject Parse(string json) => Assert.IsType<JsonObject>(JsonNode.Parse(json));
}
