// White where a picture shows what a perk has given to the piece. That keeps its own colours on every surface.
uniform sampler2D _FlavourMask;
uniform float _Flavoured;

bool ofPerk(vec2 pixel)
{
    return _Flavoured > 0.5 && texture(_FlavourMask, vec2(pixel.x + 0.5, _NativeSize.y - 0.5 - pixel.y) / _NativeSize).r > 0.5;
}
