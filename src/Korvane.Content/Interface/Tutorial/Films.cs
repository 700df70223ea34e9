/*
 * Scripts two short demonstration films, each as timed cues on the film object that
 * FilmStudio.Shoot passes to the callback. In both, Drag returns the crosshair that the Mark calls
 * then dress, so it has to come before them. The named constants tie marks, rockets, falling
 * towers and captions to the same moments, so a film is retimed through them.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;

namespace Korvane.Content.Interface;

/// <summary>The scripts of the tutorial's films. Times are seconds from the start.</summary>
internal static class Films
{
    private static readonly Vector3 OpenGround = new(-4, -2, -4);

    public static UiObject Ability() => FilmStudio.Shoot(Kestrel.Design, film =>
    {
        const float held = 0.7f, aimed = 2.6f, released = 3.3f, hit = 3.9f;
        var target = new Vector3(8, 0, 3);
        film.Tower(new(-9, 0, 12));
        // Falls at 4.2, the moment when the last of the four rockets lands: hit + 0.1 * 3.
        film.Tower(target, falls: hit + 0.3f);

        film.HoldKey("Q", held, released);
        var crosshair = film.Drag(1.6f, aimed, OpenGround, target);
        film.Mark(crosshair, "gun", Color.White, 88, from: 0, until: held);
        film.Mark(crosshair, "ability", Crosshairs.AbilityColor, 104, held, released);
        film.Mark(crosshair, "brackets", Crosshairs.LockedColor, 144, aimed, released);
        for (var i = 0; i < 4; i++)
            film.Rocket(released + 0.1f * i, hit + 0.1f * i, target + Emitters.Spiral(i));

        film.Steps(("tutorial_ability_film_1", 0), ("tutorial_ability_film_2", 1.5f), ("tutorial_ability_film_3", released));
    });

    public static UiObject Rockets() => FilmStudio.Shoot(Wasp.Design, film =>
    {
        const float aimed = 1.7f, flight = 0.5f, falls = 3.7f;
        var target = new Vector3(7, 0, 3);
        film.Tower(target, falls);
        film.Tower(target + new Vector3(6.5f, 0, 1), falls + 0.25f);
        film.Tower(target + new Vector3(-4.5f, 0, 6), falls + 0.4f);

        var crosshair = film.Drag(0.7f, aimed, OpenGround, target);
        film.Mark(crosshair, "rockets", Color.White, 88, from: 0, until: aimed);
        film.Mark(crosshair, "rockets", Palette.Coins, 88, aimed, falls);
        film.Mark(crosshair, "brackets", Crosshairs.LockedColor, 128, aimed, falls);
        // Counts back from the fall: rocket 0 lands last, with the tower at 3.7, and rocket 4
        // lands first, at 2.38. That one leaves at 1.88, just after the aim is taken at 1.7; a
        // sixth would leave at 1.55, before it.
        for (var i = 0; i < 5; i++)
        {
            var lands = falls - 0.33f * i;
            film.Rocket(lands - flight, lands, target + Emitters.Spiral(i) * 1.5f);
        }

        film.Steps(("tutorial_rocket_film_1", 0), ("tutorial_rocket_film_2", aimed), ("tutorial_rocket_film_3", falls));
    });
}
