using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Korvane.Bench;

/// <summary>
/// The floor of frame times: one lit, textured triangle that fills the window. It has a context of its own on the game's
/// window, so its frames can be drawn between the game's, under the same load, and leave the game's state alone.
/// </summary>
internal sealed unsafe class FloorFrame : IDisposable
{
    private const int TextureSize = 256;

    private const string VertexSource = """
        #version 330 core
        out vec2 at;
        out vec3 normal;
        void main()
        {
            at = vec2(gl_VertexID & 2, (gl_VertexID & 1) * 2);
            normal = vec3(at - 0.5, 1.0);
            gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    private const string FragmentSource = """
        #version 330 core
        uniform sampler2D picture;
        in vec2 at;
        in vec3 normal;
        out vec4 result;
        void main()
        {
            float light = 0.3 + 0.7 * max(dot(normalize(normal), vec3(0.36, 0.48, 0.8)), 0.0);
            result = vec4(texture(picture, at).rgb * light, 1.0);
        }
        """;

    private readonly SDL_Window* _window = SDL_GL_GetCurrentWindow();
    private readonly SDL_GLContextState* _gameContext = SDL_GL_GetCurrentContext();
    private readonly SDL_GLContextState* _context;
    private readonly GL _gl;

    public FloorFrame()
    {
        _context = SDL_GL_CreateContext(_window);
        _gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        SDL_GL_SetSwapInterval(0);
        UseProgram();
        UseTexture();
        _gl.BindVertexArray(_gl.GenVertexArray());
        SDL_GL_MakeCurrent(_window, _gameContext);
    }

    /// <summary>In milliseconds.</summary>
    public Samples Times { get; } = new();

    public void Measure(int frames)
    {
        SDL_GL_MakeCurrent(_window, _context);

        // The first frame pays for the change of context.
        Draw();
        for (var i = 0; i < frames; i++)
            Times.Time(Draw);
        SDL_GL_MakeCurrent(_window, _gameContext);
    }

    public void Dispose() => SDL_GL_DestroyContext(_context);

    private void Draw()
    {
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        _gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        SDL_GL_SwapWindow(_window);
    }

    private void UseProgram()
    {
        var program = _gl.CreateProgram();
        Attach(ShaderType.VertexShader, VertexSource);
        Attach(ShaderType.FragmentShader, FragmentSource);
        _gl.LinkProgram(program);
        if (_gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The floor's shader does not link: {_gl.GetProgramInfoLog(program)}");
        _gl.UseProgram(program);

        void Attach(ShaderType type, string source)
        {
            var stage = _gl.CreateShader(type);
            _gl.ShaderSource(stage, source);
            _gl.CompileShader(stage);
            _gl.AttachShader(program, stage);
        }
    }

    private void UseTexture()
    {
        var pixels = new byte[TextureSize * TextureSize * 4];
        new Random(1).NextBytes(pixels);
        _gl.BindTexture(TextureTarget.Texture2D, _gl.GenTexture());
        _gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, TextureSize, TextureSize, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
    }
}
