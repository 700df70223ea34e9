#pragma blend alpha
#pragma two_sided
#pragma ignore_depth

// An image whose vertex colour is blended in by a weight, with an optional layer that sweeps across it and a mask.
// At a weight of 0 the colour leaves the picture alone, and only its alpha counts.

varying vec4 tint;
varying vec2 at;

#ifdef ANIM_LAYER
varying vec2 layerAt;
#endif

#ifdef MASKABLE
varying vec2 maskAt;
#endif

#ifdef VERTEX
uniform mat4 _localToMaskUv;
uniform float _Cos;
uniform float _Sin;
uniform float _Velocity; // sweeps a second
uniform float _Interval; // seconds of rest between two sweeps
uniform float _RandomOffset;
uniform float _LayerFill; // 0 for a layer of the usual size, 1 for twice that

const float layerSize = 256.0;

void main()
{
    tint = vec4(color.rgb / max(color.a, 0.001), color.a);
    at = uv;
#ifdef ANIM_LAYER
    float cycle = 1.0 + _Interval * abs(_Velocity);
    float progress = min(fract(turns(abs(_Velocity) / cycle) + _RandomOffset) * cycle, 1.0);
    layerAt = mat2(_Cos, -_Sin, _Sin, _Cos) * extra / (layerSize * (1.0 + _LayerFill)) + 0.5;
    layerAt.x -= (progress * 3.0 - 1.5) * sign(_Velocity);
#endif
#ifdef MASKABLE
    maskAt = (_localToMaskUv * vec4(extra, 0.0, 1.0)).xy;
#endif
    gl_Position = projectPixels();
}
#endif

#ifdef FRAGMENT
uniform float _ColorBlendFactor;
uniform sampler2D _Layer;
uniform vec4 _LayerColor;
uniform float _LayerBlendFactor;
uniform float _AlphaBalance; // 0 keeps the layer within the picture's shape, 1 shows it over the whole rectangle

void main()
{
    vec4 picture = texture(_MainTex, at);

#if defined(_COLORBLENDOP_LINEARDODGE)
    vec3 blended = min(picture.rgb + tint.rgb * picture.a, picture.a);
#elif defined(_COLORBLENDOP_NORMAL)
    vec3 blended = tint.rgb * picture.a;
#else
    vec3 blended = picture.rgb * tint.rgb;
#endif
#if defined(_COLORBLENDOP_NORMAL)
    // Mixed as light is, or what is blended towards black would lose its own colours long before it is dark.
    picture.rgb = sqrt(mix(picture.rgb * picture.rgb, blended * blended, _ColorBlendFactor));
#else
    picture.rgb = mix(picture.rgb, blended, _ColorBlendFactor);
#endif

#ifdef ANIM_LAYER
    vec4 layer = texture(_Layer, layerAt) * premultiplied(_LayerColor) * _LayerBlendFactor;
    layer *= float(layerAt.x == clamp(layerAt.x, 0.0, 1.0));
    vec4 outside = layer * ((1.0 - picture.a) * _AlphaBalance);
#if defined(_LAYERBLENDOP_LINEARDODGE)
    picture.rgb = min(picture.rgb + layer.rgb * picture.a, picture.a);
#elif defined(_LAYERBLENDOP_NORMAL)
    picture.rgb = picture.rgb * (1.0 - layer.a) + layer.rgb * picture.a;
#else
    picture.rgb *= 1.0 - layer.a + layer.rgb;
#endif
    picture += outside;
#endif

    result = picture * tint.a;
#ifdef MASKABLE
    result *= maskCover(maskAt);
#endif
}
#endif
