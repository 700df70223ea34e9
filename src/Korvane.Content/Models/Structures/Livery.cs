using Korvane.Play.Views;

namespace Korvane.Content.Models;

/// <summary>The colours of a side.</summary>
internal sealed record Livery(Paint Armour, Paint Panel, Paint Trim, Paint Light)
{
    public static Livery Own { get; } =
        new(Paint.Glossy(Color.Hex(0x62855A), 0.2f), Color.Hex(0x4E6B4A), Paints.Blue, Paints.BlueLight);

    public static Livery Enemy { get; } =
        new(Paint.Glossy(Color.Hex(0x7B7D86), 0.2f), Color.Hex(0x55565C), Paints.Red, Paints.RedLight);
}

/// <summary>A part that wears the player's colours, except while a battle shows it as an enemy's.</summary>
internal sealed class LiveryMesh(Func<Livery, MeshBuilder> shape)
{
    public MeshBuilder EnemyShape => field ??= shape(Livery.Enemy);

    private Mesh Own => field ??= shape(Livery.Own).Build();

    private Mesh Enemy => field ??= EnemyShape.Build();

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
