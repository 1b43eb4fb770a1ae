// The whole interface: one quad for each box, letter and picture. Lengths are canvas units; `Quad` explains the values.
VARYING vec2 place; // in the quad's own space, from its middle
VARYING vec2 placeOnCanvas;
VARYING vec2 placeInTexture;
VARYING float sharpness; // pixels a unit
flat VARYING vec4 shape;
flat VARYING vec4 clip; // middle, half of the size
flat VARYING vec2 clipFade;
flat VARYING vec4 upperColor;
flat VARYING vec4 lowerColor;
flat VARYING vec4 details; // kind, softness, growth, turn
flat VARYING vec2 turnEnd; // direction at which the shown part ends

const float fullTurn = 6.2831853;

#ifdef VERTEX
layout(location = 0) in vec4 quadAxes;
layout(location = 1) in vec4 quadArea; // middle, half of the size
layout(location = 2) in vec4 quadShape;
layout(location = 3) in vec4 quadClip;
layout(location = 4) in vec2 quadClipFade;
layout(location = 5) in vec4 quadUpperColor;
layout(location = 6) in vec4 quadLowerColor;
layout(location = 7) in vec4 quadDetails;
uniform mat4 canvasToClip;
uniform vec2 halfScreen; // pixels

void main()
{
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    place = (corner * 2.0 - 1.0) * quadArea.zw;
    placeOnCanvas = quadArea.xy + mat2(quadAxes.xy, quadAxes.zw) * place;
    placeInTexture = quadShape.xy + corner * quadShape.zw;
    gl_Position = canvasToClip * vec4(placeOnCanvas, 0.0, 1.0);
    vec4 upwards = canvasToClip * vec4(quadAxes.zw, 0.0, 0.0);
    sharpness = length(upwards.xy * halfScreen) / gl_Position.w;
    shape = quadShape;
    clip = quadClip;
    clipFade = quadClipFade;
    upperColor = quadUpperColor;
    lowerColor = quadLowerColor;
    details = quadDetails;
    turnEnd = vec2(sin(quadDetails.w * fullTurn), cos(quadDetails.w * fullTurn));
}
#endif

#ifdef FRAGMENT
uniform sampler2D letters, pictures;
uniform float alpha; // of the whole canvas
out vec4 result;

const int box = 0, rays = 1, letter = 2; // else a picture

/// How much of the pixel is covered, from the distance of its middle to the edge; above 0 inside.
float Cover(float inside) { return clamp(inside * sharpness + 0.5, 0.0, 1.0); }

float CoverBox(float softness)
{
    vec2 corner = abs(place) - shape.xy + shape.z;
    float inside = shape.z - length(max(corner, 0.0)) - min(max(corner.x, corner.y), 0.0);
    if (shape.w > 0.0) inside = min(inside, shape.w - inside);
    return softness > 0.0 ? smoothstep(-softness, softness, inside) : Cover(inside);
}

float CoverRays()
{
    const float halfWidth = 0.29; // share of the room that each has
    float ray = fract(atan(place.x, place.y) / fullTurn * shape.z);
    return Cover((halfWidth - abs(ray - 0.5)) * fullTurn / shape.z * length(place));
}

/// Clockwise from the top.
float CoverTurn(float turn)
{
    float beforeEnd = dot(place, vec2(-turnEnd.y, turnEnd.x));
    return Cover(turn < 0.5 ? min(place.x, beforeEnd) : max(place.x, beforeEnd));
}

void main()
{
    int kind = int(details.x);
    float softness = details.y, growth = details.z, turn = details.w;
    if (kind == box) {
        vec4 color = mix(lowerColor, upperColor, clamp(place.y / shape.y * 0.5 + 0.5, 0.0, 1.0));
        result = vec4(color.rgb, 1.0) * color.a * CoverBox(softness);
    } else if (kind == rays) {
        vec4 color = mix(upperColor, lowerColor, min(length(place) / shape.x, 1.0));
        result = vec4(color.rgb, 1.0) * color.a * CoverRays();
    } else if (kind == letter) {
        float inside = (texture(letters, placeInTexture).r - 0.5) * softness + growth;
        result = vec4(upperColor.rgb, 1.0) * upperColor.a * Cover(inside);
    } else {
        result = texture(pictures, placeInTexture) * vec4(upperColor.rgb, 1.0) * upperColor.a;
    }
    if (turn < 1.0) result *= CoverTurn(turn);

    vec2 insideClip = clip.zw - abs(placeOnCanvas - clip.xy);
    vec2 shown = clamp(insideClip / max(clipFade, 1.0 / sharpness), 0.0, 1.0);
    result *= shown.x * shown.y * alpha;
}
#endif
