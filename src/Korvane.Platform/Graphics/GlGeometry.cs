/*
 * Holds one vertex array with its vertex and index buffers, and issues the triangle draws that
 * read them. The private constructor records the attribute layout once, from fields listed in the
 * order in which they lie in the vertex struct; ForWorld and ForInterface supply that list. Upload
 * replaces the contents of both buffers and has to run before a draw has anything to read.
 * Uploading and drawing leave this vertex array bound.
 */
using Korvane.Engine.Ui;
using Silk.NET.OpenGL;

namespace Korvane.Platform.Graphics;

/// <summary>Vertices and 32-bit indices in the driver's memory, laid out as <c>common.glsl</c> reads them.</summary>
internal sealed unsafe class GlGeometry : IDisposable
{
    private const uint Position = 0, Normal = 1, Color = 2, Uv = 3, Extra = 4;

    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _indices;

    private GlGeometry(GL gl, int stride, params ReadOnlySpan<(uint Location, int Floats)> fields)
    {
        _gl = gl;
        _array = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);

        var offset = 0;
        foreach (var (location, floats) in fields)
        {
            gl.EnableVertexAttribArray(location);
            // A colour counts as one float in the layout because its four bytes take that space.
            // They are normalised, so 255 reaches the shader as 1.
            if (location == Color)
                gl.VertexAttribPointer(location, 4, VertexAttribPointerType.UnsignedByte, true, (uint)stride, (void*)offset);
            else
                gl.VertexAttribPointer(location, floats, VertexAttribPointerType.Float, false, (uint)stride, (void*)offset);
            // The fields must follow one another without gaps: those of the world start at bytes
            // 0, 12, 24, 28 and 36.
            offset += floats * sizeof(float);
        }
    }

    public static GlGeometry ForWorld(GL gl) =>
        new(gl, sizeof(Vertex), (Position, 3), (Normal, 3), (Color, 1), (Uv, 2), (Extra, 2));

    public static GlGeometry ForInterface(GL gl) => new(gl, sizeof(UiVertex), (Position, 2), (Uv, 2), (Extra, 2), (Color, 1));

    public void Upload<T>(ReadOnlySpan<T> vertices, ReadOnlySpan<int> indices, BufferUsageARB usage) where T : unmanaged
    {
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, usage);
        // The index buffer needs no binding here, since the vertex array remembers it; the array
        // buffer binding is not part of that state.
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, usage);
    }

    public void Draw(int firstIndex, int indexCount)
    {
        if (indexCount == 0)
            return;

        _gl.BindVertexArray(_array);
        // With an index buffer bound, OpenGL takes this pointer as an offset in bytes: index 768
        // lies at byte 3072.
        var offset = (void*)(firstIndex * sizeof(int));
        _gl.DrawElements(PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedInt, offset);
    }

    public void DrawUnindexed(int firstVertex, int vertexCount)
    {
        _gl.BindVertexArray(_array);
        _gl.DrawArrays(PrimitiveType.Triangles, firstVertex, (uint)vertexCount);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
    }
}
