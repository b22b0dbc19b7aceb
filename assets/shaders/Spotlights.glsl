uniform vec4 _Spot0;
uniform vec4 _Spot1;
uniform vec4 _Spot2;
uniform vec4 _Spot3;
uniform vec4 _Spot4;
uniform vec4 _Spot5;
uniform vec4 _Spot6;
uniform vec4 _Spot7;
uniform vec4 _SpotlightColor;
uniform vec4 _OverlayColor;
uniform float _DarknessOverlay;

// Three rings with hard edges.
float pool(vec4 spot)
{
    float far = length((uv - spot.xy) * vec2(1.7778, 1.0)) / max(spot.z * 0.22, 0.001);
    return spot.w * (far < 0.72 ? 1.0 : far < 0.88 ? 0.7 : far < 1.0 ? 0.35 : 0.0);
}

vec4 paint()
{
    float light = max(max(max(pool(_Spot0), pool(_Spot1)), max(pool(_Spot2), pool(_Spot3))), max(max(pool(_Spot4), pool(_Spot5)), max(pool(_Spot6), pool(_Spot7))));
    vec3 color = texture(_MainTex, uv).rgb;
    vec3 dark = mix(color, _OverlayColor.rgb, _DarknessOverlay);
    return vec4(mix(dark, color * mix(vec3(1.0), _SpotlightColor.rgb, 0.35) * 1.08, light), 1.0);
}
