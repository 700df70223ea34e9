namespace Korvane.Content.Models;

/// <summary>What the small things on an island are made of. They are kept quiet, so that the units stand out among them.</summary>
internal static class SceneryPaints
{
    public static readonly Paint Timber = Color.Hex(0xB98A52);
    public static readonly Paint DarkTimber = Color.Hex(0x7A5636);
    public static readonly Paint Concrete = Color.Hex(0xB9BCB8);
    public static readonly Paint Asphalt = Color.Hex(0x6C7076);
    public static readonly Paint Stone = Color.Hex(0x9A9588);
    public static readonly Paint Soil = Color.Hex(0x9C7A4E);
    public static readonly Paint Iron = Color.Hex(0x3B4047);
    public static readonly Paint Zinc = Color.Hex(0x9AA5AD);
    public static readonly Paint Rust = Color.Hex(0xA9573A);
    public static readonly Paint Drab = Color.Hex(0x66764A);
    public static readonly Paint Khaki = Color.Hex(0xCDB985);
    public static readonly Paint Whitewash = Color.Hex(0xF4F0E4);
    public static readonly Paint Scarlet = Color.Hex(0xD9503F);
    public static readonly Paint Amber = Color.Hex(0xFFC933);
    public static readonly Paint Orange = Color.Hex(0xF58A2E);
    public static readonly Paint Marine = Color.Hex(0x3C7FB0);
    public static readonly Paint Glass = Paint.Glossy(Color.Hex(0x27506E));
    public static readonly Paint Lamplight = Paint.Glowing(Color.Hex(0xFFE29A));

    extension(MeshBuilder model)
    {
        /// <summary>Drops the faces that look down: no camera gets under the scenery.</summary>
        public MeshBuilder Bottomless() => model.Without(face => face.Normal.Y < -0.8f);
    }
}
