using Korvane.Play.Views;

namespace Korvane.Content.Models;

/// <summary>The three looks through which a tower grows as it is upgraded.</summary>
internal enum Mark
{
    Light,
    Plated,
    Elite,
}

/// <summary>The colours of a side.</summary>
internal sealed record Livery(Paint Armour, Paint Panel, Paint Trim, Paint Light)
{
    public static Livery Own { get; } =
        new(Paint.Glossy(Color.Hex(0x62855A), 0.2f), Color.Hex(0x4E6B4A), Paints.Blue, Paints.BlueLight);

    public static Livery Enemy { get; } =
        new(Paint.Glossy(Color.Hex(0x7B7D86), 0.2f), Color.Hex(0x55565C), Paints.Red, Paints.RedLight);

    /// <summary>Of the largest plates, by which a tower's mark is read from afar.</summary>
    public Paint Plate { get; private init; } = Armour;

    /// <summary>Of the footing and the walls on it.</summary>
    public Paint Masonry { get; private init; } = Paints.Concrete;

    public Livery Of(Mark mark) => mark switch
    {
        Mark.Plated => this with { Plate = Paints.White, Masonry = Paints.Concrete.Darker(0.3f) },
        Mark.Elite => this with
        {
            Armour = Armour.Darker(0.4f),
            Panel = Panel.Darker(0.45f),
            Plate = Paints.Gold,
            Masonry = Paints.Asphalt.Darker(0.2f),
        },
        _ => this,
    };
}

/// <summary>Draws a part of a model in the colours of a side.</summary>
internal delegate MeshBuilder Part(Livery livery);

/// <summary>A part that wears the player's colours, except while a battle shows it as an enemy's.</summary>
internal sealed class LiveryMesh(Part shape, Mark mark = Mark.Light)
{
    private MeshBuilder? _enemyShape;

    public MeshBuilder EnemyShape => _enemyShape ??= shape(Livery.Enemy.Of(mark));

    private Mesh Own => field ??= shape(Livery.Own.Of(mark)).Build();

    private Mesh Enemy => field ??= EnemyShape.Build();

    /// <summary>Makes both meshes and lets go of the shape, which is larger than they are.</summary>
    public void Prepare()
    {
        _ = (Own, Enemy);
        _enemyShape = null;
    }

    public SceneObject ToObject(string name) =>
        new SceneObject(name).With(new MeshRenderer(Own), out var renderer).With(new Wearer(this, renderer));

    private sealed class Wearer(LiveryMesh part, MeshRenderer renderer) : Behaviour
    {
        private EnemyLayout? _enemy;

        protected override void OnCreated() => _enemy = Owner.FindInParents<EnemyLayout>();

        protected override void OnLateUpdate(float dt)
        {
            var mesh = _enemy is { ViewId: not EnemyLayout.NoView } ? part.Enemy : part.Own;
            if (renderer.Mesh != mesh)
                renderer.Mesh = mesh;
        }
    }
}
