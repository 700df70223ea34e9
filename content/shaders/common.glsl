// Stands before every shader, after the definition of VERTEX or FRAGMENT and of the material's keywords.
// On a software renderer a pixel costs far more than a vertex, so light and haze are worked out at the vertices.

layout(std140) uniform View
{
    mat4 viewProjection;
    mat4 worldToShadow;
    vec3 eye;
    float time; // starts over every timeLoop, so let things move by turns()
    vec3 toSun;
    float shadowOffset; // how far a point is lifted off its surface before it looks for shadow
    vec3 sunColor;
    float hazeStart;
    vec3 skyLight;
    float hazeSlope;
    vec3 groundLight;
    float hazeStrength;
    vec3 zenith;
    float aspect;
    vec3 horizon;
    vec2 pixel; // the size of one pixel, as a share of the view
};

uniform vec4 _Color;

vec4 premultiplied(vec4 color)
{
    return vec4(color.rgb * color.a, color.a);
}

// In seconds. A time that ran on for days would be too coarse for a float.
const float timeLoop = 5200.0;

// Where something is on its round, from 0 to 1, if it makes so many of them a second. The rate is off by a hair at most,
// which fits whole rounds into the loop: nothing jumps when the time starts over.
float turns(float hertz)
{
    return fract(time * (round(hertz * timeLoop) / timeLoop));
}

// A smooth wave from -1 to 1 with a period of 1, much cheaper than a sine.
float wave(float phase)
{
    float saw = fract(phase) * 2.0 - 1.0;
    return 4.0 * saw * (1.0 - abs(saw));
}

#ifdef VERTEX
#define varying out

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec2 extra; // a mesh's glow and gloss; an interface vertex's second coordinates

uniform mat4 localToWorld;
uniform mat3 normalToWorld;

// The road that rises out of the ground moves by this, and its shadow and overlays must follow.
uniform float _YOffset;

// An overlay draws a mesh again and must land on exactly the same depth.
invariant gl_Position;

vec3 worldPosition()
{
    return (localToWorld * vec4(position, 1.0)).xyz + vec3(0.0, _YOffset, 0.0);
}

vec3 worldNormal()
{
    return normalize(normalToWorld * normal);
}

vec4 project(vec3 world)
{
    return viewProjection * vec4(world, 1.0);
}

float hazeAt(vec3 world)
{
    float share = clamp((distance(world, eye) - hazeStart) * hazeSlope, 0.0, 1.0);
    return share * (2.0 - share) * hazeStrength;
}

vec3 shadowPoint(vec3 world, vec3 facing)
{
    return (worldToShadow * vec4(world + facing * shadowOffset, 1.0)).xyz;
}

// Interface vertices are in pixels.
vec4 projectPixels()
{
    return vec4(position.xy * pixel * 2.0 - 1.0, 0.0, 1.0);
}

// For a draw of three vertices without data: a triangle that covers the view, as coordinates from 0 to 1 across it.
vec2 viewCorner()
{
    return vec2(gl_VertexID & 2, (gl_VertexID & 1) * 2);
}

// Puts the vertex at its corner of that triangle, and returns the corner.
vec2 coverView()
{
    vec2 corner = viewCorner();
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
    return corner;
}
#endif

#ifdef FRAGMENT
#define varying in

out vec4 result;

uniform sampler2D _MainTex;
uniform sampler2DShadow shadowMap;

float sunlightAt(vec3 point)
{
#ifdef SOFTWARE
    return texture(shadowMap, point);
#else
    vec3 reach = vec3(0.7, 0.35, 0.0) / float(textureSize(shadowMap, 0).x);
    vec3 across = vec3(-reach.y, reach.x, 0.0);
    float along = texture(shadowMap, point - reach) + texture(shadowMap, point + reach);
    return 0.25 * (along + (texture(shadowMap, point - across) + texture(shadowMap, point + across)));
#endif
}

#ifdef MASKABLE
uniform sampler2D _Mask;
uniform float _InvertMask;

// How much of an interface graphic its mask lets through.
float maskCover(vec2 point)
{
    return abs(_InvertMask - texture(_Mask, point).a * float(point == clamp(point, 0.0, 1.0)));
}
#endif
#endif
