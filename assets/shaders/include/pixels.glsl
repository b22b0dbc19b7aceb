// The sprite's own art pixels, whatever part of a sheet it comes from. y counts down.

// Place within the sprite, 0 to 1.
vec2 share()
{
    return (uv - _SpriteRect.xy) / _SpriteRect.zw;
}

// The art pixel in which this fragment lies, and how many there are.
vec2 pixel()
{
    return floor(share() * _NativeSize);
}

// The middle of an art pixel as a share of the sprite.
vec2 shareOf(vec2 pixel)
{
    return (pixel + 0.5) / _NativeSize;
}

// The sprite's colour at a share of it; clear outside, so that neighbours in the sheet never show.
vec4 spriteAt(vec2 share)
{
    vec2 inside = step(vec2(0), share) * step(share, vec2(0.99999));
    return texture(_MainTex, _SpriteRect.xy + clamp(share, 0.0, 0.99999) * _SpriteRect.zw) * inside.x * inside.y;
}

vec4 spriteAtPixel(vec2 pixel)
{
    return spriteAt(shareOf(pixel));
}

// 1 on clear pixels that touch the silhouette, and 1 on its own edge pixels, respectively.
float rimOutside(vec2 at)
{
    float around = max(max(spriteAtPixel(at + vec2(1, 0)).a, spriteAtPixel(at - vec2(1, 0)).a), max(spriteAtPixel(at + vec2(0, 1)).a, spriteAtPixel(at - vec2(0, 1)).a));
    return step(0.5, around) * (1.0 - step(0.5, spriteAtPixel(at).a));
}

float rimInside(vec2 at)
{
    float around = min(min(spriteAtPixel(at + vec2(1, 0)).a, spriteAtPixel(at - vec2(1, 0)).a), min(spriteAtPixel(at + vec2(0, 1)).a, spriteAtPixel(at - vec2(0, 1)).a));
    return (1.0 - step(0.5, around)) * step(0.5, spriteAtPixel(at).a);
}
